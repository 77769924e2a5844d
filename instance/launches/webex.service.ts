import { defineService } from '../core/service'
import { finishSetup } from './authorization.service'

export const service = defineService({ operations: { 'POST /setup': finishSetup } })
