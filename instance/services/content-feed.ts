import { serviceSegments } from '~/platform/requests/service-segments'
import { defineService } from '../core/service'
import { keepEvent } from './analytics'

export const service = defineService(serviceSegments.contentFeed, {
  operations: {
    'GET /configurations': ({ data }) => data.contentFeedConfiguration,
    'POST /analytics/events': (call) => call.body<{ eventName: string }[]>().forEach((event) => keepEvent(call, event)),
  },
})
