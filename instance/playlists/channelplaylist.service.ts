import { defineService } from '../core/service'
import { channelOperations } from './channel-operations'
import { itemOperations } from './item-operations'
import { ruleOperations } from './rules'
import { templateOperations } from './templates'

/** Playlists: what they play, how, and who has a say in it. */
export const service = defineService({
  operations: { ...channelOperations, ...itemOperations, ...templateOperations, ...ruleOperations },
})
