import { useEffect, useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { TextButton } from '~/kit/buttons/text-button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { PageSection } from '~/kit/layout/page-parts'
import { Popover } from '~/kit/overlays/popover'
import { wrappingRow } from '~/kit/styles/arranging.css'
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

/**
 * What organisations use the platform for, each with a way to begin. Whoever works with it already sees their names only.
 * The section stands last on its page, and so moves nothing when that becomes known.
 */
export function Products({ isInUse }: { isInUse: boolean | undefined }) {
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
      {isInUse === undefined ? (
        <Skeleton height={36} />
      ) : (
        <ul className={isInUse ? wrappingRow : styles.products}>
          {products.map((product) => (
            <li key={product.icon}>{isInUse ? <ProductLink {...product} /> : <ProductCard {...product} />}</li>
          ))}
        </ul>
      )}
    </PageSection>
  )
}

function ProductLink(product: Product) {
  const { header, buttons } = product
  const [isOpen, setIsOpen] = useState(false)
  const link = useRef<HTMLElement>(null)
  const close = () => setIsOpen(false)
  return (
    <>
      <TextButton ref={link} aria-haspopup="dialog" aria-expanded={isOpen} onClick={() => setIsOpen(true)}>
        {header}
      </TextButton>
      <Popover show={isOpen} onClose={close} triggerRef={link} aria-label={header} className={styles.opened}>
        <ProductCard
          {...product}
          buttons={buttons.map(({ label, start }) => ({
            label,
            start() {
              close()
              return start()
            },
          }))}
        />
      </Popover>
    </>
  )
}

const ProductCard = ({ header, subheader, listItems, icon, buttons, learnMore }: Product) => (
  <div className={styles.product}>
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
  </div>
)
