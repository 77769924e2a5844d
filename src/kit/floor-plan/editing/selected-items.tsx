import { observer } from 'mobx-react-lite'
import { describeShape } from '../item-shape'
import { Highlight } from '../plan-markers'
import * as styles from './floor-plan-editor.css'
import type { PlanTools } from './plan-tools'

export const SelectedItems = observer(function SelectedItems({ tools }: { tools: PlanTools }) {
  const { stage, selection, shaping } = tools
  const { sight } = stage.state
  return selection.ids.map((id) => {
    const item = stage.getDrawnItem(id)?.item
    const shape = describeShape(item?.geoJSON)
    if (!item || !shape || !sight || id === shaping.state.id) return null
    return <Highlight key={id} item={item} shape={shape} scale={sight.scale} className={styles.selected} />
  })
})
