import type { PersonChanges, PersonReport } from '../sandbox/routes/applicationControl.ts';
import { deskControls } from './deskControls.ts';

/** The hands of a test on the whole sandbox: its prices and books, its people, its faults. */
export const controlSandbox = (getAddress: () => string) => {
  const sandboxRequest = async (method: string, target: string, body?: object) => {
    const reply = await fetch(`${getAddress()}${target}`, {
      method,
      body: body && JSON.stringify(body),
      headers: body && { 'Content-Type': 'application/json' },
    });
    const text = await reply.text();
    if (!reply.ok) throw new Error(`The sandbox refused ${target}: ${text}`);
    return text && JSON.parse(text);
  };
  const controlPerson = (method: string, name: string, body?: object): Promise<PersonReport> =>
    sandboxRequest(method, `/sandbox/people/${encodeURIComponent(name)}`, body);

  return {
    sandboxRequest,
    setFaults: (faults: object) => sandboxRequest('POST', '/sandbox/faults', faults),
    clearFaults: () => sandboxRequest('DELETE', '/sandbox/faults'),
    ...deskControls(getAddress),
    /** What the client area knows of somebody, by e-mail or by the name in the sandbox. */
    readPerson: (name: string) => controlPerson('GET', name),
    /** Changes the record, such as `{ user: { country: 'GB' }, parts: { quiz: 'pending' } }`. */
    changePerson: (name: string, changes: PersonChanges) => controlPerson('PATCH', name, changes),
    /** The broker has read the application: the temporary account becomes a real one. */
    approve: (name: string): Promise<PersonReport> =>
      sandboxRequest('POST', `/sandbox/people/${encodeURIComponent(name)}/approve`),
  };
};
