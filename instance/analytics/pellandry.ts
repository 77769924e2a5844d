import type { Organisation } from '../core/data'

export const records: Organisation = { pastUse: { days: 365 } }
