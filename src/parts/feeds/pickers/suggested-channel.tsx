import { MatchedText } from '~/kit/fields/suggestion-list'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { type StandIn, Thumbnail } from '~/kit/media/thumbnail'
import { grow, row as inRow } from '~/kit/styles/arranging.css'
import { cutOff } from '~/kit/styles/text.css'

type Row = SuggestionRow & { kind?: StandIn; imageSrc?: string }

/** A channel, or what else is published to, among suggestions. */
export const SuggestedChannel = ({
  row: { name = '', kind = 'channel', imageSrc },
  typed,
}: {
  row: Row
  typed: string
}) => (
  <span className={`${inRow} ${grow}`}>
    <Thumbnail kind={kind} imageSrc={imageSrc} size={32} />
    <span className={`${grow} ${cutOff}`}>
      <MatchedText text={name} typed={typed} />
    </span>
  </span>
)
