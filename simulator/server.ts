import type { FastifyInstance } from 'fastify';
import { backends } from './backends/backends.ts';
import { boxPage } from './box/box-page.ts';
import { createApp } from './http/create-app.ts';
import { look } from './http/page.ts';
import { login } from './login/login.ts';
import { application } from './page/application.ts';
import { USE_COPY_MEANWHILE, configurationScript } from './page/configuration.ts';
import { phone } from './phone/phone.ts';
import { control } from './worlds/control.ts';
import { Worlds } from './worlds/worlds.ts';

/** The stand-in for everything outside the application. With a folder it serves the built application too. */
export function createSimulator(options: { dist?: string } = {}): FastifyInstance {
  const worlds = new Worlds();
  const app = createApp(worlds);
  app.register(async (app) => {
    control(app, worlds);
    look(app);
    boxPage(app);
    login(app);
    backends(app);
    phone(app);
    app.get('/:language/config.js', (_request, reply) =>
      reply.type('text/javascript').header('Cache-Control', USE_COPY_MEANWHILE).send(configurationScript),
    );
  });
  if (options.dist) application(app, options.dist);
  return app;
}
