import type { KeyValueStore } from './KeyValueStore';
import { openSessionStore } from './openSessionStore';

export const openEncryptedStore = async (name: string): Promise<KeyValueStore> => openSessionStore(name);
