import type { PublishingFormProps } from '../forms'
import { displays } from './displays'
import { TargetForm } from './target-form'

/** The displays of a channel or a group of them. */
export default function RazPublishingFormDevice(properties: PublishingFormProps & { onFirstPage(): void }) {
  return <TargetForm {...properties} side={displays} />
}
