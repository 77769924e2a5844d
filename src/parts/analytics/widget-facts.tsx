import type { AnalyticsWidgetData } from '~/data/analytics/analytics-widget'
import { text } from '~/kit/styles/text.css'
import * as styles from './widget-facts.css'

/** A total, and what it consists of. */
export const WidgetFacts = ({ mainFact, secondaryFacts }: AnalyticsWidgetData['facts-chart']) => (
  <div className={styles.facts}>
    <p className={styles.main}>
      <b className={text.heading1}>{mainFact.value}</b>
      <span className={styles.label}>{mainFact.label}</span>
    </p>
    <dl>
      {secondaryFacts.map(({ label, value }) => (
        <div key={label} className={styles.fact}>
          <dt className={styles.label}>{label}</dt>
          <dd className={styles.value}>{value}</dd>
        </div>
      ))}
    </dl>
  </div>
)
