import { RAZEnums } from '~/platform/enums/raz-enums'

/** Whether a folder's id stands for the top of a library, which servers and screens write in several ways. */
export const isAtTop = (folderId: string | number | null | undefined): boolean =>
  !folderId || ['0', '-1', RAZEnums.Guid.Empty].includes(String(folderId))

/** Places that no server knows as a library: they stand where a library's id would. */
export const placeIds = { recent: 'recent', search: 'search', shared: 'shared' } as const
