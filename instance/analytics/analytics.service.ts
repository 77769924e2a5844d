import { defineService, type Call } from '../core/service'
import { newRecord } from '../core/table'

export const service = defineService({
  operations: {
    'POST /events': (call) => keepEvent(call, call.body()),
  },
})

export function keepEvent({ data, me }: Call, event: { eventName: string; [detail: string]: unknown }): void {
  const { eventName: name, ...details } = event
  data.analyticsEvents.add({ ...newRecord(), name, personId: me.id, details })
}
