import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { PageSection } from '~/kit/layout/page-parts'
import { softOnGrey, text } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import * as styles from './product-cards.css'
import {
  productsWidgetContentFeeds,
  productsWidgetDigitalSignage,
  productsWidgetEmployeeApp,
  productsWidgetEnhancedServices,
  productsWidgetKiosks,
  productsWidgetVisitorManagement,
  type Product,
} from './products'
import { getSpaceTemplates, productsWidgetSpaceReservation, type SpaceTemplates } from './space-reservation'

/** What organisations use the platform for, each with a way to begin. */
export function ProductCards() {
  const [templates, setTemplates] = useState<SpaceTemplates>({})
  useEffect(() => void getSpaceTemplates().then(setTemplates), [])
  const products = [
    productsWidgetDigitalSignage(),
    productsWidgetContentFeeds(),
    productsWidgetEmployeeApp(),
    productsWidgetSpaceReservation(templates),
    productsWidgetVisitorManagement(),
    productsWidgetKiosks(),
    productsWidgetEnhancedServices(),
  ]
  return (
    <PageSection title={t('DASHBOARD.PRODUCTS.TITLE', 'What you can do here')}>
      <ul className={styles.products}>
        {products.map((product) => (
          <ProductCard key={product.icon} {...product} />
        ))}
      </ul>
    </PageSection>
  )
}

const ProductCard = ({ header, subheader, listItems, icon, buttons, learnMore }: Product) => (
  <li className={styles.product}>
    <img className={styles.picture} src={icon} alt="" />
    <div className={styles.words}>
      <h3 className={text.heading6}>{header}</h3>
      <p className={softOnGrey}>{subheader}</p>
      <ul className={styles.features}>
        {listItems.map((feature) => (
          <li key={feature} className={styles.feature}>
            {feature}
          </li>
        ))}
      </ul>
      {(buttons.length > 0 || learnMore) && (
        <div className={styles.buttons}>
          {buttons.map(({ label, start }) => (
            <Button key={label} size="small" category="blind" onClick={() => void start()}>
              {label}
            </Button>
          ))}
          {learnMore && (
            <Button size="small" category="link" href={learnMore} target="_blank">
              {t('DASHBOARD.PRODUCTS.LEARN_MORE', 'Learn More')}
            </Button>
          )}
        </div>
      )}
    </div>
  </li>
)
