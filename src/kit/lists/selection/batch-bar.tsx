/*
 * Draws a toolbar for the ticked records and hands them, with the value of the chosen entry, to
 * `onAction`. Entries lose their groups here: the first become buttons, and what doesn't fit goes
 * to a menu. Both ways lead through `act`, which does nothing while a batch runs or ticks are
 * still on their way. Reading the selection while drawing makes the observer draw again as ticks
 * change.
 */
import { Ellipsis, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { IconButton } from '~/kit/buttons/icon-button'
import { InlineMarkup } from '~/kit/feedback/inline-markup'
import { Spinner } from '~/kit/feedback/spinner'
import { Icon } from '~/kit/icons/icon'
import { usePageMark } from '~/kit/layout/page-mark'
import { LazyMenu } from '~/kit/overlays/lazy-menu'
import { type MenuItems, groupEntries } from '~/kit/overlays/menu-entries'
import { useTranslations } from '~/kit/translations'
import type { ListRecord } from '../store/list-record'
import * as styles from './batch-bar.css'
import type { ListSelection } from './list-selection'

interface Props<Item extends ListRecord> {
  selection: Pick<ListSelection<Item>, 'size' | 'isIncomplete' | 'clear' | 'getItems'>
  entries: MenuItems
  /** Something is being done with them. Until it is, nothing else can be. */
  isBusy?: boolean
  /**
   * Gets a new array of what is ticked at that moment. The bar itself leaves the ticks as they
   * are.
   */
  onAction: (items: Item[], value: string) => void
}

/** So many have a button of their own; the rest are in a menu. */
const buttonCount = 4

/** What can be done with the ticked records. It is there while any are. */
export const BatchBar = observer<typeof Bar>(Bar)

/**
 * Has to stay a function declaration: `observer` above takes it before this line is reached.
 */
function Bar<Item extends ListRecord>({ selection, entries, isBusy = false, onAction }: Props<Item>) {
  const { translate } = useTranslations()
  const { size } = selection
  const isWaiting = isBusy || selection.isIncomplete
  // Stands before the early return, since hooks must run in each render, and so that the mark also
  // hears when the last tick goes.
  usePageMark('data-batch-bar', size > 0)
  if (size === 0) return null
  const all = groupEntries(entries).flatMap((group) => group.items)
  // The menu's button takes the last place: four entries give four buttons, five give three
  // buttons and a menu of two.
  const buttons = all.length > buttonCount ? all.slice(0, buttonCount - 1) : all
  const others = all.slice(buttons.length)
  // `aria-disabled` alone doesn't stop a click, so waiting is checked here too.
  const act = (value: string) => isWaiting || onAction(selection.getItems(), value)
  // Names the toolbar, so the visible count can be hidden from screen readers without a loss.
  const selected = translate('{{number}} selected', { number: size })
  return (
    <div className={styles.place}>
      <div className={styles.bar} role="toolbar" aria-label={selected} aria-busy={isWaiting}>
        <IconButton
          category="iconNeutral"
          size="small"
          className={styles.clear}
          icon={X}
          iconA11yMessage={translate('Clear selection')}
          onClick={selection.clear}
        />
        <b className={styles.count} aria-hidden>
          {isWaiting && <Spinner />}
          <span className={styles.shortCount}>{size}</span>
          <span className={styles.longCount}>{selected}</span>
        </b>
        {buttons.map(({ value, label, icon, isDisabled }) => (
          <button
            key={value}
            type="button"
            className={styles.action}
            disabled={isDisabled}
            // "Select all" can be one of them, and keeps the focus.
            aria-disabled={isWaiting || undefined}
            onClick={() => act(value)}
          >
            {icon && <Icon path={icon} />}
            <span className={styles.words}>{typeof label === 'string' ? <InlineMarkup text={label} /> : label}</span>
          </button>
        ))}
        {others.length > 0 && (
          <LazyMenu
            items={others}
            onAction={act}
            title={selected}
            side="top"
            align="end"
            renderButton={(trigger) => (
              <IconButton
                {...trigger}
                disabled={isWaiting}
                category="iconNeutral"
                size="small"
                className={styles.clear}
                icon={Ellipsis}
                iconA11yMessage={translate('More')}
              />
            )}
          />
        )}
      </div>
    </div>
  )
}
