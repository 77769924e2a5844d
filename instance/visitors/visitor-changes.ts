import type { VisitorChange } from '~/data/visitors/visitor'
import { type Call, withBody } from '../core/service'
import { findSentFile } from '../workspaces/workspace'

/** Answers that nobody has sent again stay as they were. */
export function withOtherAnswers(call: Call): Call {
  const { customFields, ...sent } = call.body<VisitorChange>()
  if (!customFields) return call
  const others = (call.data.visitors.get(call.params.id).customFields ?? []).filter(
    ({ id }) => !customFields.some((answer) => answer.id === id),
  )
  return withBody(call, { ...sent, customFields: [...others, ...customFields] })
}

/** A photo comes by the address to which it was uploaded; an empty one takes the old photo away. */
export function withPhoto(call: Call): Call {
  const { photoContentUrl, ...sent } = call.body<VisitorChange>()
  if (photoContentUrl === undefined) return call
  return withBody(call, { ...sent, picture: findSentFile(photoContentUrl, call.data) })
}
