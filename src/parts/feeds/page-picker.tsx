import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { Page } from '~/data/pages/page'
import { pageApiService } from '~/data/pages/page-api-service'
import { Button } from '~/kit/buttons/button'
import { Chip } from '~/kit/fields/chip'
import { createSelection, type ListSelection } from '~/kit/lists/selection/list-selection'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { SearchableTable } from '~/kit/lists/table/searchable-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { Thumbnail } from '~/kit/media/thumbnail'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { soft } from '~/kit/styles/text.css'
import { PostName } from '~/parts/posts/post-cells'
import type { DialogInstance, DialogProps } from '~/platform/dialogs'
import { criteriaHelper } from '~/platform/requests/criteria'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import * as styles from './page-picker.css'

type PageRow = TableRecord & { id: string; name: string; page: Page }

/** Pages to file under a topic. What is chosen stays so while people go on searching. */
export default function PagePicker({ resolve, close, dismiss, guard }: DialogProps<'pagesPagePicker'>) {
  const { excludeFeedIds } = resolve.model ?? {}
  const [selection] = useState(createSelection<PageRow>)
  return (
    <>
      <ModalHeader>{t('PAGES.PICKER.TITLE', 'Add pages')}</ModalHeader>
      <ModalBody isTall>
        <SearchableTable<PageRow>
          options={{
            searchPlaceholder: t('PAGES.PICKER.SEARCH', 'Name of a page'),
            noSearchResultsImage: 'images/smcta/no-search-results.svg',
            tableOptions: {
              'aria-label': t('PAGES.TITLE', 'Pages'),
              selection,
              columns: getColumns(),
              checkBox: 'always',
              ticksOnClick: true,
              paging: { type: 'virtual', itemsPerPage: 20 },
              sortOrder: '-updatedAt',
              emptyState: (
                <EmptyState
                  imageSrc="images/smcta/no-content.svg"
                  title={t('PAGES.PICKER.NONE', 'No page to add')}
                  text={t('PAGES.PICKER.NONE_TEXT', 'Every page that you may change is here already.')}
                />
              ),
              retrieveItemsAsync: (criteria: ListCriteria) =>
                pageApiService
                  .getPages(criteriaHelper.withFilters(criteria, { excludeFeedIds }))
                  .map(({ items, size }) => ({ size, items: items.map(toRow) })),
            },
          }}
        />
      </ModalBody>
      <ChosenPages selection={selection} />
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <AddButton
          selection={selection}
          guard={guard}
          onClick={() => close(selection.getItems().map(({ page }) => page))}
        />
      </ModalFooter>
    </>
  )
}

interface ChoiceProps {
  selection: ListSelection<PageRow>
}

const ChosenPages = observer(function ChosenPages({ selection }: ChoiceProps) {
  if (selection.size === 0) {
    return <p className={`${styles.chosen} ${soft}`}>{t('PAGES.PICKER.HINT', 'Nothing is chosen yet.')}</p>
  }
  return (
    <div className={styles.chosen} role="group" aria-label={t('PAGES.PICKER.CHOSEN', 'Chosen pages')}>
      {selection.getItems().map((row) => (
        <Chip
          key={row.id}
          onDelete={() => selection.tick([row], false)}
          deleteButtonA11yLabel={t('COMMON.ACTIONS.REMOVE_NAMED', 'Remove {{name}}', { name: row.name })}
        >
          {row.name}
        </Chip>
      ))}
    </div>
  )
})

interface AddProps extends ChoiceProps, Pick<DialogInstance<never>, 'guard'> {
  onClick(): void
}

const AddButton = observer(function AddButton({ selection, guard, onClick }: AddProps) {
  const hasChosen = selection.size > 0
  useEffect(() => guard(hasChosen ? askToLeave : undefined), [guard, hasChosen])
  return (
    <Button onClick={onClick}>
      {selection.size === 0
        ? t('COMMON.ACTIONS.ADD', 'Add')
        : t('PAGES.PICKER.ADD', 'Add {{count | one: # page | other: # pages}}', { count: selection.size })}
    </Button>
  )
})

const toRow = (page: Page): PageRow => ({
  id: page.id,
  name: page.title?.trim() || page.name?.trim() || t('POSTS.LABELS.UNTITLED_PAGE', 'Untitled page'),
  page,
})

const getColumns = (): TableColumn<PageRow>[] => [
  {
    name: 'thumbnail',
    template: ({ item: { page } }) => (
      <Thumbnail imageSrc={page.coverImage?.contentThumbnailUrl ?? page.coverImage?.contentUrl} kind="page" size={40} />
    ),
  },
  { name: 'name', template: ({ item }) => <PostName name={item.name} detail={timeago(item.page.updatedAt)} /> },
]
