/*
 * Draws a handle for each point and line of the pickable ways and turns keys on them into calls of
 * the path tool. Parts come from describePath, whose records the tool also keeps as its selection,
 * so handle and selection are matched by identity. While points are being pulled, the handles
 * follow the tool's preview instead of the item's own shape. Being observers, the components
 * redraw when the tool's state changes.
 */
import { observer } from 'mobx-react-lite'
import { Fragment, useState, type KeyboardEvent } from 'react'
import { useTranslations } from '~/kit/translations'
import { AtPlanPoint } from '../floor-plan'
import type { FloorPlanItem } from '../floor-plan-item'
import type { Point } from '../geo-data-utils'
import { describeShape } from '../item-shape'
import { arrowDirections, findNextPlace, type Placed } from '../next-place'
import type { PathNode } from '../path-network'
import * as styles from './floor-plan-editor.css'
import { describePath, type PathLine } from './path-parts'
import type { PlanTools } from './plan-tools'

interface Props {
  tools: PlanTools
}

/** The points and lines of the ways that people can pick. */
export const PathHandles = observer(function PathHandles({ tools }: Props) {
  return tools.paths.getPaths().map((item) => <PathHandlesOfItem key={item.id} item={item} tools={tools} />)
})

/**
 * Either node or line is set, and center is the place from which arrow keys look for the next
 * part.
 */
interface Part extends Placed {
  node?: PathNode
  line?: PathLine
}

/** One stop for the keyboard; arrows lead from part to part, and with Shift they move a point. */
const PathHandlesOfItem = observer(function PathHandlesOfItem({ item, tools }: Props & { item: FloorPlanItem }) {
  const { translate } = useTranslations()
  const { paths, stage } = tools
  const [current, setCurrent] = useState<string>()
  const pulled = paths.state.pulled?.id === item.id ? paths.state.pulled.geoJSON : undefined
  const geoJSON = pulled ?? item.geoJSON
  if (!geoJSON) return null
  const { nodes, lines } = describePath(geoJSON)
  // Lines come first so that points are painted over them and stay reachable where they meet.
  const parts: Part[] = [
    ...lines.map((line, index) => ({ id: `line ${index}`, line, center: middleOf(line) })),
    ...nodes.map((node, index) => ({ id: `node ${index}`, node, center: { x: node.x, y: node.y } })),
  ]
  // The remembered part may have gone with an edit. The last part then takes over, so that Tab can
  // still enter the way.
  const stop = parts.some(({ id }) => id === current) ? current : parts.at(-1)?.id

  const onKeyDown = (part: Part) => (event: KeyboardEvent<SVGElement>) => {
    const { key, shiftKey, currentTarget } = event
    const direction = arrowDirections[key]
    const next = direction && !shiftKey ? findNextPlace(part, key, parts) : undefined
    // Four screen pixels for each press; nudge converts them to the plan's scale. On a line, Shift
    // with an arrow does nothing, but the key is still used up below.
    if (direction && shiftKey && part.node) paths.nudge(part.node, { x: direction.x * 4, y: direction.y * 4 })
    else if (next) {
      // The target must be the tab stop and in sight before it gets the focus. It is looked up by
      // its data-part, as the parts hold no elements.
      setCurrent(next.id)
      stage.bringIntoSight(next.center)
      currentTarget.ownerSVGElement?.querySelector<SVGElement>(`[data-part="${item.id} ${next.id}"]`)?.focus()
    } else if (key === 'Enter' || key === ' ') {
      if (part.node) paths.pickNode(part.node, event)
      else if (part.line) paths.pickLine(part.line, event)
    } else if (key === 'Delete' || key === 'Backspace') {
      // An existing selection is what gets removed, even if the focus is on another part. Only
      // with nothing selected is the focused part selected first.
      const selected = paths.getSelected()
      if (selected.lines.length + selected.nodes.length === 0)
        paths.select(part.line ? [part.line] : [], part.node ? [part.node] : [])
      // The focused handle may vanish with the removal, so the focus goes to the plan beforehand
      // and the keyboard keeps its place.
      currentTarget.closest<HTMLElement>('[role="application"]')?.focus()
      paths.remove()
    } else if (!direction) return
    event.preventDefault()
    // Otherwise the plan around it would receive the same key as well.
    event.stopPropagation()
  }

  const handles = parts.map((part) => {
    const { id, node, line, center } = part
    // Compares records, not coordinates: describePath returns the same ones for as long as the
    // shape object is the same.
    const isSelected = node ? paths.state.nodes.includes(node) : line !== undefined && paths.state.lines.includes(line)
    const shared = {
      'data-part': `${item.id} ${id}`,
      role: 'button',
      tabIndex: id === stop ? 0 : -1,
      'aria-pressed': isSelected,
      'aria-label': node ? translate('Point of a way') : translate('Line of a way'),
      onKeyDown: onKeyDown(part),
    }
    return (
      <Fragment key={id}>
        {line && (
          <path
            {...shared}
            d={`M${line.from.x},${line.from.y}L${line.to.x},${line.to.y}`}
            className={isSelected ? styles.selectedPathLine : styles.pathLine}
          />
        )}
        {node && (
          <AtPlanPoint {...center}>
            <circle
              {...shared}
              r={isSelected ? 9 : 6}
              className={isSelected ? styles.selectedPathNode : styles.pathNode}
            />
          </AtPlanPoint>
        )}
      </Fragment>
    )
  })
  return (
    <>
      {pulled && <path d={describeShape(pulled)?.path} className={styles.pulledPath} />}
      {handles}
    </>
  )
})

const middleOf = ({ from, to }: PathLine): Point => ({ x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 })
