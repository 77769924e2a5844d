/*
 * Edits how one content plays, in two folding sections whose summaries say what applies while they
 * are folded. Nothing of the value is kept here: a change in either section is laid over the whole
 * value and handed to onChange, so the part of the other section survives. The props that are left
 * over describe what the tag rules are about and go on to the scheduling fields.
 */
import type { PlayoutOptions, PlayoutRecord } from '~/data/library/editing/content-editing'
import { InlineMarkup } from '~/kit/feedback/inline-markup'
import { FoldingSection } from '~/kit/layout/folding-section'
import { t } from '~/platform/texts/texts'
import { ClmPlayoutDisplayProperties } from './playout-display-properties'
import { ClmPlayoutScheduling } from './playout-scheduling'
import { getDisplayPropertiesDesc, getSchedulingDesc } from './playout-summary'
import * as styles from './playout.css'
import type { RuleSubject } from './tag-rules/playout-tag-rules'

interface Props extends RuleSubject {
  /** Only what is set for this one alone. */
  value: PlayoutRecord
  /**
   * What applies where the value is silent. The summaries and the fields show it, but it is not
   * merged here into what onChange gets.
   */
  inherited?: PlayoutRecord | null
  /**
   * Gets the whole record and not just the part that changed: a new schedule arrives beside the
   * same displayProperties as before.
   */
  onChange(value: PlayoutRecord): void
  /**
   * Without options both sections show.
   */
  options?: PlayoutOptions
}

/** How one content plays in a playlist. Folded, each part says what applies. */
export const ClmPlayoutProperties = ({ value, inherited, onChange, options = {}, ...subject }: Props) => (
  <div className={styles.panels}>
    {!options.hideScheduling && (
      <FoldingSection
        title={t('PLAYOUT.LABELS.SCHEDULING', 'Scheduling')}
        summary={<Summary lines={getSchedulingDesc(value, inherited, subject.contentTags)} />}
      >
        <ClmPlayoutScheduling
          value={value.schedule}
          inherited={inherited?.schedule}
          {...subject}
          onChange={(schedule) => onChange({ ...value, schedule })}
        />
      </FoldingSection>
    )}
    <FoldingSection
      title={t('PLAYOUT.LABELS.DISPLAY_PROPERTIES', 'Display properties')}
      summary={<Summary lines={getDisplayPropertiesDesc(value, inherited)} />}
    >
      <ClmPlayoutDisplayProperties
        value={value.displayProperties}
        inherited={inherited?.displayProperties}
        hideTransition={options.hideTransition}
        hideFrequency={options.hideFrequency}
        hideAudio={options.hideAudio}
        onChange={(displayProperties) => onChange({ ...value, displayProperties })}
      />
    </FoldingSection>
  </div>
)

/** What somebody has said for this one stands out. */
const Summary = ({ lines }: { lines: ReturnType<typeof getSchedulingDesc> }) => (
  <span className={styles.lines}>
    {Object.entries(lines).map(([key, { override, label }]) => (
      <span key={key} className={override ? styles.own : undefined}>
        <InlineMarkup text={label} />
      </span>
    ))}
  </span>
)
