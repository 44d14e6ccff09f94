import { BaseService } from '../core/requests/BaseService';

/** Runs the requests of every subject. */
export const base = new BaseService();
