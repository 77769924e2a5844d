import { type Task } from '~/platform/requests/task'
import { playlistService } from './playlist-service'

/** The longest name that a set of rules can have. */
export const longestRuleName = 255

/** Whether other saved rules have this name already. `ownId` is that of the rules that are to have it. */
export const isRuleNameTaken = (name: string, ownId?: string): Task<boolean> =>
  playlistService
    .getTagRuleTemplates({ limit: 1, filters: [{ key: 'name', value: name }] })
    .map(({ items }) => items.some(({ id }) => id !== ownId))
