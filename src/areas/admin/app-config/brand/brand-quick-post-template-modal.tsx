/*
 * Lets somebody pick a card template for a kind of post. The grid fetches templates page by page
 * from the library, twenty at a time, and a click closes the dialog with the clicked template as
 * its answer. The template in use is marked by its `cardTemplateId` or, if it has none, by its own
 * `id`; without either, nothing is marked.
 */
import type { CardTemplate } from '~/data/library/content'
import { libraryService } from '~/data/library/library-service'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { RecordCard } from '~/parts/records/record-card'
import type { DialogProps } from '~/platform/dialogs'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'

/** Card templates that are made for news. A click answers the one that is meant. */
export default function BrandQuickPostTemplateModal({
  resolve: {
    model: { postTemplate },
  },
  close,
}: DialogProps<'brandQuickPostTemplateModal'>) {
  // Serves both as the heading and as the grid's accessible name.
  const title = t('LIBRARY.TEMPLATES.CHOOSE', 'Choose a card template')
  // The grid's own criteria are passed on together with the filter for the two categories, so
  // paging goes on working within the filtered templates.
  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody isTall>
        <ItemGrid<CardTemplate>
          aria-label={title}
          itemWidth={160}
          itemTemplate={TemplateTile}
          paging={{ type: 'virtual', itemsPerPage: 20 }}
          chosenId={postTemplate?.cardTemplateId ?? postTemplate?.id ?? null}
          retrieveItemsAsync={(criteria) =>
            libraryService.getCardTemplates(
              criteriaHelper.withFilters(criteria, { categories: 'Communication,Messaging' }),
            )
          }
          onItemClick={close}
          emptyState={
            <EmptyState
              title={t('LIBRARY.TEMPLATES.NONE_FOR_POSTS', 'No card templates for posts')}
              text={t('LIBRARY.TEMPLATES.NONE_FOR_POSTS_HINT', 'Posts look as usual.')}
            />
          }
        />
      </ModalBody>
    </>
  )
}

/**
 * Stands outside the dialog's component so that it keeps its identity between renders; a component
 * created anew in each render would be mounted again each time.
 */
const TemplateTile = ({ item: { name, iconUrl } }: { item: CardTemplate }) => (
  <RecordCard kind="story" imageSrc={iconUrl} name={name} isWide />
)
