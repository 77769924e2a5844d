/*
 * Passes the setup request of this segment on to the shared finishSetup.
 */
import { serviceSegments } from '~/platform/requests/service-segments'
import { defineService } from '../core/service'
import { finishSetup } from './launches'

export const service = defineService(serviceSegments.webex, { operations: { 'POST /setup': finishSetup } })
