import type { ComponentProps } from 'react'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { SuggestionList, type SuggestionListProps } from './suggestion-list'
import { panel } from './suggestion-list.css'
import type { SuggestionRow } from './suggestions'

interface Props<Row extends SuggestionRow> extends Pick<
  ComponentProps<typeof FloatingPanel>,
  'isOpen' | 'onClose' | 'triggerRef' | 'fillsPhone'
> {
  listProps: SuggestionListProps<Row>
}

/** Below a field, and as wide. People go on typing while it is open. */
export const SuggestionPanel = <Row extends SuggestionRow>({ listProps, ...properties }: Props<Row>) => (
  <FloatingPanel {...properties} isNonModal matchTriggerWidth className={panel}>
    <SuggestionList {...listProps} />
  </FloatingPanel>
)
