import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { AppLink } from '~/data/app-links/app-link'
import { appLinksApiService } from '~/data/app-links/app-links-api-service'
import { appLinksUIService } from '~/data/app-links/app-links-ui-service'
import { Pressable } from '~/kit/buttons/pressable'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Thumbnail } from '~/kit/media/thumbnail'
import { cardLink, cardWithPicture } from '~/kit/styles/surfaces.css'
import { cutOffAfterTwo, text } from '~/kit/styles/text.css'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { byLabel } from '~/platform/texts/order'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import * as styles from './app-links-grid.css'

interface Props {
  /** All without one. */
  categoryId?: string
  /** For a page that keeps it in its address. */
  onCategoryChange?(id: string): void
}

const mostLinks = 100

/** The links in the section for apps, one page of them. */
export const AppLinksGrid = observer(function AppLinksGrid({ categoryId = '', onCategoryChange }: Props) {
  const [links, setLinks] = useState<readonly AppLink[]>([])
  const [chosen, setChosen] = useState(categoryId)
  const category = onCategoryChange ? categoryId : chosen
  const choose = onCategoryChange ?? setChosen
  const categories = categoriesOf(links)

  async function readLinks() {
    const criteria = { start: 0, limit: mostLinks, filters: [{ key: 'promotedTo', value: AppSection }] }
    const { items } = await appLinksApiService.getMyAppLinks(criteria)
    setLinks(items)
    const wanted = category ? items.filter((link) => link.category?.id === category) : items
    // There is one page only.
    return { items: wanted, totalItems: wanted.length }
  }

  return (
    <div>
      {(categories.length > 1 || category) && (
        <ListBar
          aria-label={t('EMPLOYEEAPP.APPS.LABELS.CATEGORIES', 'Categories')}
          value={{ filters: category ? [{ key: 'category', value: category }] : [] }}
          onChange={({ filters = [] }) => choose(String(filters[0]?.value ?? ''))}
          filters={[{ name: 'category', isSpread: true, items: [everything(), ...categories] }]}
        />
      )}
      <ItemGrid
        key={category}
        aria-label={t('EMPLOYEEAPP.SECTIONS.APPS', 'Apps')}
        itemTemplate={AppCard}
        itemWidth={260}
        paging={{ type: 'virtual', itemsPerPage: mostLinks }}
        retrieveItemsAsync={readLinks}
        emptyState={
          <EmptyState
            imageSrc="images/smcta/no-content.svg"
            title={t('EMPLOYEEAPP.APPS.LABELS.EMPTY', 'No apps here')}
            text={t(
              'EMPLOYEEAPP.APPS.LABELS.EMPTY_HINT',
              'What your organization wants you to have at hand appears here.',
            )}
            {...(category && {
              buttonText: t('EMPLOYEEAPP.APPS.LABELS.SHOW_ALL', 'Show all apps'),
              onButtonClick: () => choose(''),
            })}
          />
        }
      />
    </div>
  )
})

const { AppSection } = AppLinksEnums.PromotionType

const everything = () => ({ value: '', label: t('COMMON.LABELS.ALL', 'All') })

function categoriesOf(links: readonly AppLink[]) {
  const found = new Map(links.flatMap(({ category }) => (category ? [[category.id, category.name]] : [])))
  return [...found].map(([value, label]) => ({ value, label })).toSorted(byLabel)
}

const AppCard = observer(function AppCard({ item: link }: { item: AppLink }) {
  const { thumbnailUrl, iconClass, color } = link
  const description = translatedText(link, 'description')
  return (
    <article className={cardWithPicture}>
      <Thumbnail imageSrc={thumbnailUrl} kind="app" iconPath={iconClass} iconColor={color || undefined} size={64} />
      <div className={styles.words}>
        <h2 className={text.heading6} dir="auto">
          <Pressable className={cardLink} onClick={() => void appLinksUIService.openAppLink(link)}>
            {translatedText(link, 'name')}
          </Pressable>
        </h2>
        {description && (
          <p className={`${styles.description} ${cutOffAfterTwo}`} dir="auto">
            {description}
          </p>
        )}
      </div>
    </article>
  )
})
