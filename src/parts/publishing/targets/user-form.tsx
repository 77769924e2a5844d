import type { PublishingFormProps } from '../forms'
import { people } from './people'
import { TargetForm } from './target-form'

/** The people whom a channel or a group of them is for. */
export default function RazPublishingFormUser(properties: PublishingFormProps) {
  return <TargetForm {...properties} side={people} />
}
