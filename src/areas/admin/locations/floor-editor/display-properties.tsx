import { type KeyboardEvent, memo, useState } from 'react'
import { displayModes, markerStyles, readDisplayValue, translateDisplayLabel } from '~/data/maps/display-modes'
import type { MapItemStyle, PlanShape } from '~/data/maps/map-item'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { moveShape } from '~/kit/floor-plan/editing/plan-geometry'
import { describeShape } from '~/kit/floor-plan/item-shape'
import { keyNames } from '~/kit/layout/key-names'
import { wideStack } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import * as styles from './panels.css'

interface Props {
  /** A place or a zone. */
  item: { id: string; geoJSON?: PlanShape | null; style?: MapItemStyle | null }
  onChange(changes: { geoJSON?: PlanShape; style?: MapItemStyle }): void
  /** Draws it anew on the plan. */
  onSetPositionClick(): void
}

/** Where something lies on the plan, and what of it the plan shows. Its name is typed elsewhere, and must not wait for this. */
export const MapPoiDisplayProperties = memo(
  DisplayProperties,
  ({ item: before }, { item }) =>
    before.id === item.id && before.geoJSON === item.geoJSON && before.style === item.style,
)

function DisplayProperties({ item, onChange, onSetPositionClick }: Props) {
  return (
    <div className={wideStack}>
      {item.geoJSON && <PositionFields geoJSON={item.geoJSON} onChange={(geoJSON) => onChange({ geoJSON })} />}
      <Button category="blind" size="small" onClick={onSetPositionClick}>
        {item.geoJSON ? t('MAPS.EDITOR.DRAW_ANEW', 'Draw it anew') : t('MAPS.EDITOR.DRAW', 'Draw it on the plan')}
      </Button>
      <DisplayFields styles={[item.style]} onChange={(changeStyle) => onChange({ style: changeStyle(item.style) })} />
    </div>
  )
}

interface PositionProps {
  geoJSON: PlanShape
  onChange(geoJSON: PlanShape): void
}

/** How far its upper left corner is from that of the plan. All arrow keys move it, whichever field they are in. */
function PositionFields({ geoJSON, onChange }: PositionProps) {
  const [typed, setTyped] = useState<Partial<Record<'x' | 'y', string>>>({})
  const { l: x = 0, t: y = 0 } = describeShape(geoJSON)?.boundary ?? {}
  const moveTo = (to: { x: number; y: number }) => {
    setTyped({})
    const [left, top] = [Math.max(0, to.x || 0), Math.max(0, to.y || 0)]
    if (left !== x || top !== y) onChange(moveShape(geoJSON, { x: left - x, y: top - y }))
  }
  const onSizeKeydown = (event: KeyboardEvent) => {
    if (event.key === keyNames.enter) return moveTo({ x, y, ...readNumbers(typed) })
    const [right, down] = steps[event.key] ?? []
    if (right === undefined || down === undefined) return
    event.preventDefault()
    moveTo({ x: x + right, y: y + down })
  }
  const fieldOf = (axis: 'x' | 'y', value: number) => ({
    value: typed[axis] ?? String(Math.round(value)),
    inputMode: 'numeric' as const,
    dir: 'ltr' as const,
    onChange: ({ target }: { target: HTMLInputElement }) => setTyped({ ...typed, [axis]: target.value }),
    onBlur: () => typed[axis] !== undefined && moveTo({ x, y, ...readNumbers(typed) }),
    onKeyDown: onSizeKeydown,
  })
  return (
    <div className={styles.two}>
      <Input label={t('MAPS.EDITOR.FROM_LEFT', 'From the left')} {...fieldOf('x', x)} />
      <Input label={t('MAPS.EDITOR.FROM_TOP', 'From the top')} {...fieldOf('y', y)} />
    </div>
  )
}

const readNumbers = (typed: Partial<Record<'x' | 'y', string>>) =>
  Object.fromEntries(Object.entries(typed).map(([axis, text]) => [axis, Number.parseFloat(text)]))

const steps: Readonly<Record<string, readonly [number, number]>> = {
  [keyNames.left]: [-1, 0],
  [keyNames.right]: [1, 0],
  [keyNames.up]: [0, -1],
  [keyNames.down]: [0, 1],
}

interface DisplayProps {
  /** Of one item, or of several that change together. */
  styles: readonly (MapItemStyle | null | undefined)[]
  /** For each of their styles. */
  onChange(changeStyle: (style: MapItemStyle | null | undefined) => MapItemStyle): void
}

/** What the theme doesn't settle for this place alone. */
export const DisplayFields = ({ styles, onChange }: DisplayProps) => (
  <>
    {listDisplayFields().map(({ field, label, choices }) => {
      const values = styles.map((style) => readDisplayValue(style?.[field]) ?? fromTheme)
      const isShared = values.every((value) => value === values[0])
      return (
        <Select
          key={field}
          label={label}
          placeholder={t('MAPS.EDITOR.DIFFERENT', 'Different')}
          options={[
            { value: fromTheme, label: t('MAPS.EDITOR.AS_THEME', 'As the theme says') },
            ...choices.map((value) => ({ value, label: translateDisplayLabel(value) })),
          ]}
          value={isShared ? (values[0] ?? fromTheme) : null}
          onChange={(value) =>
            onChange((style) => {
              const { [field]: _, ...others } = style ?? {}
              return value === fromTheme ? others : { ...others, [field]: value }
            })
          }
        />
      )
    })}
  </>
)

const fromTheme = 'Undefined'

function listDisplayFields() {
  const { Show, Hide } = displayModes
  const { Icon, Circle } = markerStyles
  return [
    { field: 'showLabel', label: t('MAPS.EDITOR.LABEL', 'Name on the plan'), choices: [Show, Hide] },
    { field: 'showMarker', label: t('MAPS.EDITOR.MARKER', 'Marker'), choices: [Show, Hide] },
    { field: 'markerStyle', label: t('MAPS.EDITOR.MARKER_STYLE', 'Look of the marker'), choices: [Icon, Circle] },
    { field: 'showHealth', label: t('MAPS.EDITOR.HEALTH', 'Readings of sensors'), choices: [Show, Hide] },
  ] as const
}
