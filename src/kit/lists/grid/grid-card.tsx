import { observer } from 'mobx-react-lite'
import { isOnRow } from '~/kit/layout/on-control'
import { useTranslations } from '~/kit/translations'
import { Drawn } from '../rows/drawn'
import { RowMenuButton } from '../rows/row-menu'
import { Tick } from '../selection/tick'
import { nameOf } from '../store/list-record'
import { type GridRecord, type GridView, menuOfCard } from './grid-options'
import * as styles from './item-grid.css'

interface Props<Item extends GridRecord> {
  view: GridView<Item>
  item: Item
  index: number
}

/** One record with its box and menu, or a heading. */
export const GridCard = observer<typeof Card>(Card)

function Card<Item extends GridRecord>({ view, item, index }: Props<Item>) {
  const { translate } = useTranslations()
  const { store, options, hasTicks } = view
  const tabIndex = store.list.currentIndex === index ? 0 : -1
  const place = { 'data-item': index, 'aria-rowindex': index + 1, tabIndex }
  if (item.isHeader) {
    return (
      <div {...place} role="row" className={styles.heading}>
        <span role="rowheader">{nameOf(item)}</span>
      </div>
    )
  }

  const menu = options.onContextMenuClick && menuOfCard(item, options)
  const isTicked = store.selection.isTicked(item)
  const isChosen = isTicked || item.id === options.chosenId
  const { customClass = '' } = item
  const isBlocked = customClass.includes('item-disabled')
  return (
    <div
      {...place}
      role="row"
      aria-label={nameOf(item)}
      aria-selected={hasTicks || options.chosenId !== undefined ? isChosen : undefined}
      aria-disabled={isBlocked || undefined}
      ovui-grid-item-id={item.id}
      className={`${options.hasLines ? styles.line : styles.card} ${isBlocked ? styles.blocked : ''} ${customClass}`}
      data-selected={isChosen || undefined}
      data-openable={options.onItemClick ? '' : undefined}
      title={item.tooltip || undefined}
      onClick={(event) => {
        if (!isOnRow(event)) return
        if (options.onItemClick) options.onItemClick(item, event)
        // Enter on a card whose words open it.
        else if (event.target === event.currentTarget) findOpener(event.currentTarget, nameOf(item))?.click()
      }}
    >
      <div role="gridcell" className={styles.content}>
        <Drawn template={options.itemTemplate} item={item} />
      </div>
      {hasTicks && !view.waitingTicks.isWaiting(item, menu) && (
        <div role="gridcell" className={options.checkBox === 'onhover' ? styles.shyTick : styles.tick}>
          <Tick
            label={translate('Select {{name}}', { name: nameOf(item) })}
            isTicked={isTicked}
            disabled={!store.selection.canTick(item)}
            tabIndex={tabIndex}
            onChange={() => store.toggle(item)}
          />
        </div>
      )}
      {menu && (
        <div role="gridcell" className={styles.menu}>
          <RowMenuButton store={store} item={item} entries={menu} tabIndex={tabIndex} />
        </div>
      )}
    </div>
  )
}

/** A link, or the button that has the card's name. Others do something with it. */
function findOpener(card: HTMLElement, name: string): HTMLElement | undefined {
  const buttons = [...card.querySelectorAll<HTMLElement>('button:enabled')]
  return card.querySelector<HTMLElement>('a[href]') ?? buttons.find(({ textContent }) => textContent.includes(name))
}
