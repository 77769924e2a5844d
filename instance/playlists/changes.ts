import type { ChangeSet } from '~/data/playlists/playlist'
import type { Data } from '../core/data'
import type { StoredChange } from './playlist'

/** What an editor has asked for, as clients see it. */
export function showChange(change: StoredChange, { people }: Data): ChangeSet {
  const { id, status, action, comments, createdAt, updatedAt, createdByUserId, updatedByUserId, changes } = change
  const nameOf = (personId: string) => {
    const { firstName = '', lastName = '' } = people.find(personId) ?? {}
    return `${firstName} ${lastName}`
  }
  return {
    id,
    status,
    action,
    comments,
    createdAt,
    createdBy: nameOf(createdByUserId),
    createdByUserId,
    updatedAt,
    updatedBy: nameOf(updatedByUserId),
    updatedByUserId,
    parameters: Object.entries(changes ?? {})
      .filter(([, value]) => typeof value !== 'object')
      .map(([key, value]) => ({ key, value: String(value) })),
  }
}
