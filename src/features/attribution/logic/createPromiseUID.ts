type GetId = (callback: (error: unknown, id?: string) => void) => void;

/** The attribution service's id of this installation. */
export const createPromiseUID = (getId: GetId): Promise<string | undefined> =>
  new Promise((resolve, reject) => {
    getId((error, id) => (error ? reject(error) : resolve(id)));
  });
