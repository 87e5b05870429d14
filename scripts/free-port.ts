import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';

/** This port, or the first one after it that nobody uses; for 0 any free one. */
export async function freePort(port: number): Promise<number> {
  const server = createServer().listen(port, 'localhost');
  try {
    await once(server, 'listening');
  } catch (error) {
    if ((error as { code?: string }).code !== 'EADDRINUSE') throw error;
    return freePort(port + 1);
  }
  const found = (server.address() as AddressInfo).port;
  server.close();
  await once(server, 'close');
  return found;
}
