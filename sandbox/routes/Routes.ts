import type { FastifyInstance } from 'fastify';
import type { Sandbox } from '../Sandbox.ts';

/** Adds one back end to the server. */
export type Routes = (server: FastifyInstance, sandbox: Sandbox) => void;
