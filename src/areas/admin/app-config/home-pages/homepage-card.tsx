import type { Homepage } from '~/data/theme/homepage'
import { defaultColors } from '~/data/theme/theme-service'
import * as cardStyles from '~/parts/records/record-card.css'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './homepage-card.css'

/** A home page in small: its colours, and how its widgets stand. */
export function HomepageCard({ item }: { item: Homepage }) {
  const { locationName, layout, brand, metadata } = item
  const { columns, widgets } = layout
  const facts = [
    t('APPCONFIG.HOMEPAGE.COLUMNS', '{{count | one: # column | other: # columns}}', {
      count: metadata.columnCount || columns.length,
    }),
    t('APPCONFIG.HOMEPAGE.WIDGETS', '{{count | one: # widget | other: # widgets}}', {
      count: metadata.widgetCount || widgets.length,
    }),
  ]
  return (
    <div className={cardStyles.card}>
      <div
        aria-hidden
        className={styles.sketch}
        style={{
          '--first': brand?.primaryColor || defaultColors.brand1,
          '--second': brand?.secondaryColor || defaultColors.brand2,
        }}
      >
        {columns.map((column, index) => (
          <div key={index} className={column.isPrimary ? styles.mainColumn : styles.column}>
            {widgets
              .filter(({ columnIndex }) => columnIndex === index)
              .slice(0, 4)
              .map((_, place) => (
                <span key={place} className={styles.widget} />
              ))}
          </div>
        ))}
      </div>
      <div className={cardStyles.words}>
        <bdi className={cardStyles.name}>{locationName}</bdi>
        <span className={cardStyles.note}>{listFacts(facts)}</span>
      </div>
    </div>
  )
}
