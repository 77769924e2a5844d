import { defineService } from '../core/service'
import { keepEvent } from './analytics-event'

/** Figures need to know all subjects, and events come at every sign-in. */
const loadFigures = () => import('./figures')

/** Counts what happens, for those whose business it is. */
export const service = defineService({
  operations: {
    'POST /events': (call) => keepEvent(call, call.body()),
    'POST /pivotreports': async (call) => (await loadFigures()).answerQuestion(call),
    'GET /events': async (call) => (await loadFigures()).listHappenings(call),
  },
})
