import { once } from 'node:events';
import { createServer } from 'node:net';

/** This port, or the first one after it that nobody uses. */
export async function freePort(port: number): Promise<number> {
  const server = createServer().listen(port, 'localhost');
  try {
    await once(server, 'listening');
  } catch (error) {
    if ((error as { code?: string }).code !== 'EADDRINUSE') throw error;
    return freePort(port + 1);
  }
  server.close();
  await once(server, 'close');
  return port;
}
