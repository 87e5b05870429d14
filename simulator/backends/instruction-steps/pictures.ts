/*
 * Registers one route for each step drawing, at the address that pictureAddress builds from its
 * name.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { FastifyInstance } from 'fastify';
import { picture } from '../../../artwork/picture.ts';

const DRAWINGS = join(import.meta.dirname, '../../../artwork/pictures/instructions/steps');

export const pictureAddress = (name: string): string => `/instruction-pictures/${name}.svg`;

/** The pictures of the steps belong to the backend, and need no token. */
export function instructionPictures(app: FastifyInstance): void {
  // The folder is read once, at registration, so a drawing added later has no route until the next
  // start.
  for (const name of readdirSync(DRAWINGS).map((file) => file.replace('.svg', '')))
    app.get(pictureAddress(name), (_request, reply) =>
      reply.type('image/svg+xml').send(picture(`instructions/steps/${name}`, 'auto')),
    );
}
