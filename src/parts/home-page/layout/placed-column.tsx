import { observer } from 'mobx-react-lite'
import { type CSSProperties, useState } from 'react'
import type { Homepage } from '~/data/theme/homepage'
import { tabId, useTabsContext } from '~/kit/navigation/tabs-context'
import type { WidgetSize } from '../widget-contract'
import { type LocalColumn, type LocalWidget, isShown } from './layout-store'
import * as styles from './placed-column.css'
import { PlacedWidget } from './placed-widget'

interface Props {
  column: LocalColumn
  size: WidgetSize
  homepage: Homepage
  /** Stands above all columns. */
  greeting?: LocalWidget
  isVisible: boolean
  /** It is on show because people opened its tab. */
  isTabPanel: boolean
  isAlone: boolean
  style: CSSProperties
}

/** Its widgets load when it is first seen. Behind another tab they stay as they are. */
export const PlacedColumn = observer(function PlacedColumn(properties: Props) {
  const { column, size, homepage, greeting, isVisible, isTabPanel, isAlone, style } = properties
  const { id = '', tabIndex } = useTabsContext()
  const [wasSeen, setWasSeen] = useState(isVisible)
  if (isVisible && !wasSeen) setWasSeen(true)

  const widgets = column.widgets.filter((widget) => isShown(widget) && widget.id !== greeting?.id)
  return (
    <div
      {...(isTabPanel && { role: 'tabpanel', 'aria-labelledby': tabId(id, tabIndex) })}
      hidden={!isVisible}
      data-alone={isAlone || undefined}
      className={styles.column}
      style={style}
    >
      {wasSeen &&
        widgets.map((widget, index) => (
          <PlacedWidget
            key={widget.id}
            widget={widget}
            size={size}
            homepage={homepage}
            isKeptInSight={!isAlone && index === widgets.length - 1}
          />
        ))}
    </div>
  )
})
