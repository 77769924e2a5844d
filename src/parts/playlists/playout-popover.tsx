/*
 * Shows how an item plays as its length and a few icons, with the full summary in a popover. Both
 * parts work out the effective playout from the item and the same defaults, so they agree with
 * each other. The summary also works out what would hold without the item's own settings, and
 * marks the lines that differ in origin. State is kept only for how the popover was opened.
 */
import { CalendarClock, CalendarX2, Clock, Tag, VolumeX, type LucideIcon } from 'lucide-react'
import dayjs from 'dayjs'
import { useRef, useState } from 'react'
import { playlistHelper } from '~/data/playlists/playlist-helper'
import type { PlaylistItem } from '~/data/playlists/playlist'
import { getPlayout, getPlayState, hasSound, type Playout, type PlayoutDefaults } from '~/data/playlists/playout'
import { InlineMarkup } from '~/kit/feedback/inline-markup'
import { Icon } from '~/kit/icons/icon'
import { Popover } from '~/kit/overlays/popover'
import { WeekHours } from '~/kit/pickers/week-hours'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import { duration } from '~/platform/time/format'
import { useRestingPointer } from '../reactions/use-resting-pointer'
import * as styles from './playout-popover.css'
import { getDisplayPropertiesDesc, getSchedulingDesc, type PlayoutLine } from './playout-summary'

/**
 * Whatever is not the item or the click handler is passed on as the defaults, so a new property
 * here has to be taken out before that.
 */
interface Props extends PlayoutDefaults {
  item: PlaylistItem
  /** Opens the form. Without it people only read. */
  onClick?: () => void
}

/** How an item plays, in a few signs. A pointer that rests on them sees all of it, and what is the item's own in bold. */
export function PlayoutPropertiesPopover({ item, onClick, ...defaults }: Props) {
  /** What a finger has opened is a sheet on a phone; what only hovers takes nothing away from the page. */
  const [openedBy, setOpenedBy] = useState<'rest' | 'press'>()
  // Serves both ways of opening, the resting pointer and the press.
  const close = () => setOpenedBy(undefined)
  const button = useRef<HTMLButtonElement>(null)
  const pointer = useRestingPointer({ onRest: () => setOpenedBy('rest'), onLeave: close })
  const playout = getPlayout(item, defaults)
  return (
    <span {...pointer.handlers}>
      <button
        ref={button}
        type="button"
        className={styles.cell}
        onClick={() => {
          // A rest that is still pending must not open the summary over the form once the click
          // has been handled.
          pointer.cancel()
          // With a form to open, a click closes the summary; without one it keeps the summary open
          // as a titled, modal popover.
          setOpenedBy(onClick ? undefined : 'press')
          onClick?.()
        }}
      >
        {writeLength(playout)}
        {signsOf(item, playout).map(({ icon, label }) => (
          <Icon key={label} path={icon} size={16} role="img" aria-label={label} />
        ))}
      </button>
      <Popover
        show={openedBy !== undefined}
        onClose={close}
        triggerRef={button}
        isNonModal={openedBy === 'rest'}
        title={openedBy === 'press' ? item.name : undefined}
        aria-label={t('PLAYOUT.LABELS.PROPERTIES', 'Playout Properties')}
      >
        <PlayoutSummary item={item} {...defaults} />
      </Popover>
    </span>
  )
}

/**
 * Whole seconds only, rounded down: 95.4 is written as 95 seconds, or 1min 35s.
 */
const writeLength = ({ length, duration: seconds }: Playout) =>
  length === 'unknown' ? t('PLAYOUT.LABELS.DYNAMIC', 'DYNAMIC') : duration(Math.floor(seconds))

/**
 * The state comes first, then hours, displays and sound. The labels also serve as keys of the
 * icons, so no two signs may share one.
 */
function signsOf({ type }: PlaylistItem, playout: Playout): { icon: LucideIcon; label: string }[] {
  const state = stateOf(playout)
  const { schedule, playoutTagRule, audio } = playout
  // A first rule of the type None stands for every display and gets no sign, although a rule is
  // stored.
  const isLimited = playoutTagRule && playoutTagRule.tagRules[0]?.valueType !== RAZEnums.TagRuleType.None
  return [
    ...(state ? [state] : []),
    ...(schedule.daypartings
      ? [{ icon: Clock, label: t('PLAYOUT.LABELS.SPECIFIC_DAYS', 'Plays on specific days') }]
      : []),
    ...(isLimited ? [{ icon: Tag, label: t('PLAYOUT.LABELS.SOME_DISPLAYS', 'Plays on some displays') }] : []),
    ...(audio.isMuted && hasSound(type) ? [{ icon: VolumeX, label: t('PLAYOUT.LABELS.MUTED', 'Muted') }] : []),
  ]
}

/** Tomorrow is soon enough to need no word. */
function stateOf({ schedule }: Playout) {
  // The end is checked first, so an item that is over never counts as one that starts later. The
  // start is checked as of a day from now: one in five hours gives no sign, one in three days
  // does.
  if (getPlayState(schedule) === 'over') return { icon: CalendarX2, label: t('PLAYOUT.LABELS.EXPIRED', 'Over') }
  return getPlayState(schedule, dayjs().add(1, 'day')) === 'waiting'
    ? { icon: CalendarClock, label: t('PLAYOUT.LABELS.FUTURE', 'Starts later') }
    : undefined
}

/** All that applies to an item. */
export function PlayoutSummary({ item, ...defaults }: Omit<Props, 'onClick'>) {
  const playout = getPlayout(item, defaults)
  // The same item with its own settings emptied, in a copy, which leaves what is inherited or
  // comes from the defaults.
  const byDefault = getPlayout({ ...item, playoutSchedule: {} }, defaults)
  const [own, inherited] = [item.playoutSchedule, byDefault].map(playlistHelper.convertItemPlayoutProperties)
  const state = stateOf(playout)
  // The hours are left out of the lines, since they are drawn as a week below them.
  const { daypartings: _, ...scheduling } = getSchedulingDesc(own ?? {}, inherited, item.contentTags)
  const { audio, ...display } = getDisplayPropertiesDesc(own ?? {}, inherited)
  // The keys have to match those of labels, or a line is not shown. Volume is left out for types
  // without sound.
  const lines: Record<string, PlayoutLine | undefined> = {
    ...scheduling,
    ...display,
    ...(hasSound(item.type) && { audio }),
  }
  return (
    <div className={styles.summary}>
      {state && (
        <p className={styles.state}>
          <Icon path={state.icon} size={16} /> {state.label}
        </p>
      )}
      <dl className={styles.lines}>
        {Object.entries(labels()).map(([key, label]) => {
          // Not every label has a line for this item, and those without one are skipped.
          const line = lines[key]
          return (
            line && (
              <div key={key} className={styles.line}>
                <dt>{label}</dt>
                <dd className={line.override ? styles.own : undefined}>
                  <InlineMarkup text={line.label} />
                </dd>
              </div>
            )
          )
        })}
      </dl>
      {playout.schedule.daypartings && <WeekHours value={playout.schedule.daypartings} readOnly />}
    </div>
  )
}

/**
 * A function, so the texts are looked up at each drawing and not once when the module loads. The
 * order of the keys is the order in the summary.
 */
const labels = () => ({
  duration: t('PLAYOUT.LABELS.DURATION', 'Duration'),
  schedule: t('PLAYOUT.LABELS.DATES', 'Dates'),
  tagRules: t('TAG_RULES.LABELS.FIELD', 'Displays'),
  transition: t('PLAYOUT.LABELS.TRANSITION', 'Transition'),
  aspectRatio: t('PLAYOUT.LABELS.ASPECT_RATIO', 'Aspect ratio'),
  frequency: t('PLAYOUT.LABELS.FREQUENCY', 'How often'),
  audio: t('PLAYOUT.LABELS.VOLUME', 'Volume'),
})
