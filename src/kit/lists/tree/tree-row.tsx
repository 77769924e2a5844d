/*
 * Draws one line of the tree in one of three forms: a node, a field for a name, or the offer to
 * try a failed read again. The list sets `top`, hands in `measure` and finds the element again by
 * its `data-index`. Whether a node is open comes with `row`, whether it is being read from the
 * store, and ticks, menu and choice from `options`. Focusing a node or a failed line reports its
 * key to the store, which makes it the current one.
 */
import { ChevronRight, RotateCw } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type HTMLAttributes, useId } from 'react'
import { Spinner } from '~/kit/feedback/spinner'
import { Icon } from '~/kit/icons/icon'
import { isOnControl, isOnRow } from '~/kit/layout/on-control'
import { Explained } from '~/kit/overlays/tooltip'
import { useTranslations } from '~/kit/translations'
import { readableName } from '~/platform/texts/names'
import { RowMenuButton } from '../rows/row-menu'
import { Tick } from '../selection/tick'
import { NameEntry } from './name-entry'
import type { TreeProps } from './tree'
import { openUnderDrag, startTreeDrag } from './tree-drag'
import type { TreeNode, TreeRow, TreeStore } from './tree-store'
import * as styles from './tree.css'

interface Props<Node extends TreeNode> {
  options: TreeProps<Node>
  store: TreeStore<Node>
  row: TreeRow<Node>
  index: number
  /** The one that Tab leads to. */
  isCurrent: boolean
  top: number
  /**
   * Heights are measured, not assumed, since a long name wraps and makes its row taller.
   */
  measure: (element: HTMLElement | null) => void
  onPress: () => void
}

/** A node, with the arrow that opens it and its menu. */
export const NodeRow = observer<typeof Item>(Item)

function Item<Node extends TreeNode>({ options, store, row, index, isCurrent, top, measure, onPress }: Props<Node>) {
  const { translate } = useTranslations()
  // `isOpen` has three values: `undefined` for a node with nothing below, which gets a blank
  // instead of the arrow, `false` for closed and `true` for open.
  const { node, isOpen } = row
  const { disabled = false, disabledTooltip } = node
  const name = readableName(node.name)
  const { selectedId, iconOf, hintOf, menuOf, isTicked, onTick, onDoubleClick, drag, marksOf } = options
  const isReading = store.isReading(node)
  const icon = iconOf?.(node, isOpen === true)
  const hint = hintOf?.(node)
  // `undefined` leaves the checkbox out, while `false` draws an empty one.
  const ticked = isTicked?.(node)
  // The class is taken out because the row's own `className` comes after the spread and would
  // replace it. For the same reason the other marks can't displace the role, the handlers or
  // `data-index`.
  const { className: mark = '', ...marks } = marksOf?.(node) ?? {}
  // Only the current row has tabindex 0, and its checkbox and menu button follow it, so Tab
  // doesn't stop at every row. The arrow stays at -1, as the arrow keys do its work.
  const item = (
    <div
      {...placeOf(row)}
      {...marks}
      ref={measure}
      role="treeitem"
      aria-label={hint ? `${name}, ${hint}` : name}
      aria-expanded={isOpen}
      aria-selected={node.id === selectedId}
      aria-disabled={disabled || undefined}
      aria-busy={isReading || undefined}
      data-index={index}
      tabIndex={isCurrent ? 0 : -1}
      className={`${styles.row} ${mark}`}
      style={{ top, '--depth': row.depth }}
      onFocus={() => store.goTo(row.key)}
      onClick={(event) => isOnRow(event) && onPress()}
      onDoubleClick={(event) => !isOnControl(event) && onDoubleClick?.(node)}
      onMouseDown={(event) => drag && !isOnControl(event) && startTreeDrag(event, node, drag)}
      onMouseEnter={(event) => isOpen === false && openUnderDrag(event, () => store.toggle(node, true))}
    >
      {isOpen === undefined ? (
        <span className={styles.noToggle} />
      ) : (
        <button
          type="button"
          tabIndex={-1}
          aria-label={isOpen ? translate('Close {{name}}', { name }) : translate('Open {{name}}', { name })}
          className={styles.toggle}
          onClick={() => store.toggle(node, !isOpen)}
        >
          {isReading ? <Spinner /> : <Icon path={ChevronRight} size={16} className={isOpen ? styles.openArrow : ''} />}
        </button>
      )}
      {ticked !== undefined && (
        <Tick
          label={translate('Select {{name}}', { name })}
          isTicked={ticked}
          tabIndex={isCurrent ? 0 : -1}
          onChange={(isNowTicked) => onTick?.(node, isNowTicked)}
        />
      )}
      {icon && <Icon path={icon} className={styles.icon} />}
      <span className={styles.words}>
        <bdi className={styles.name}>{name}</bdi>
        {/* Between words, or their text reads as one. */ hint && ' '}
        {hint && <bdi className={styles.hint}>{hint}</bdi>}
      </span>
      {menuOf && (
        <RowMenuButton
          store={store}
          item={node}
          entries={menuOf(node)}
          tabIndex={isCurrent ? 0 : -1}
          className={styles.menuButton}
        />
      )}
    </div>
  )
  return disabled && disabledTooltip ? <Explained text={disabledTooltip}>{item}</Explained> : item
}

/** A new node, or one that gets another name. */
export function NamingRow<Node extends TreeNode>({ row, index, top, measure }: Props<Node>) {
  // This row has no tabindex, and the list's focus effect knows it by that. With one, the effect
  // could pull the focus out of the field while someone types.
  const { naming } = row
  // The row is labelled by itself and by the error, so its name is `naming.label` followed by
  // whatever stands under `errorId`.
  const [id, errorId] = [useId(), useId()]
  if (!naming) return null
  return (
    <div
      {...placeOf(row)}
      ref={measure}
      role="treeitem"
      id={id}
      aria-label={naming.label}
      aria-labelledby={`${id} ${errorId}`}
      data-index={index}
      className={styles.namingRow}
      style={{ top, '--depth': row.depth }}
    >
      <span className={styles.noToggle} />
      {naming.icon && <Icon path={naming.icon} className={styles.icon} />}
      <NameEntry {...naming} errorId={errorId} />
    </div>
  )
}

/** Stands where the nodes below another would be. */
export function FailedRow<Node extends TreeNode>({ store, row, index, isCurrent, top, measure, onPress }: Props<Node>) {
  const { translate } = useTranslations()
  // `row.node` is the node whose children didn't come, not one of its own, so `onPress` ends in
  // `store.tryAgain` for that node.
  return (
    <div
      {...placeOf(row)}
      ref={measure}
      role="treeitem"
      data-index={index}
      tabIndex={isCurrent ? 0 : -1}
      className={`${styles.row} ${styles.failure}`}
      style={{ top, '--depth': row.depth }}
      onFocus={() => store.goTo(row.key)}
      onClick={onPress}
    >
      <span className={styles.noToggle} />
      <Icon path={RotateCw} />
      <span className={styles.words}>{translate('This didn’t load. Try again')}</span>
    </div>
  )
}

/**
 * Only some rows are in the document, so a screen reader can't count them itself. The second of
 * three nodes at depth 0 gets level 1, position 2 and set size 3.
 */
const placeOf = <Node extends TreeNode>({
  depth,
  place,
  siblingCount,
}: TreeRow<Node>): HTMLAttributes<HTMLElement> => ({
  'aria-level': depth + 1,
  'aria-posinset': place,
  'aria-setsize': siblingCount,
})
