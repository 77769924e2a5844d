/*
 * Shows the types or the purposes in a table where they can be added, renamed, sorted, disabled
 * and deleted. The address decides which list is on show, and `choiceKinds` gives the requests and
 * words for it. Each menu entry runs the function of the same name in `actions`; what it changes
 * goes to the server, and then the table is read again. The limits on enabled choices are checked
 * against the rows that the table holds at that moment.
 */
import { useCurrentStateAndParams } from '@uirouter/react'
import { Plus } from 'lucide-react'
import { useRef } from 'react'
import { visitorConfiguration } from '~/data/visitors/visitor-configuration'
import type { VisitorChoice } from '~/data/visitors/visitor-settings'
import { PageAction } from '~/kit/layout/admin-page'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { BarButton } from '~/kit/lists/bar/bar-button'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { mediaQueries } from '~/kit/styles/tokens'
import { EditorAction } from '~/parts/editing/editor-page'
import { askToDelete } from '~/platform/ask-to-delete'
import { modalService } from '~/platform/dialogs'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { type ChoiceCategory, choiceKinds, mostEnabled } from './choice-kinds'
import { type ChoiceRow, getChoiceColumns, toChoiceRow } from './choice-columns'

/** As what visitors come, and what for, in the order in which hosts choose from them. */
export default function VisitorsSettingsTypePurpose() {
  // Any value but `purposes`, and none at all, means the types. The buttons below rely on this
  // when they set null for them.
  const category = useCurrentStateAndParams().params.category === 'purposes' ? 'Purpose' : 'Type'
  // The key mounts a new table for the other category, so no rows of the first list remain under
  // the second one's actions.
  return <ChoiceTable key={category} category={category} />
}

function ChoiceTable({ category }: { category: ChoiceCategory }) {
  const table = useRef<TableApi<ChoiceRow>>(null)
  const hasRoom = useMediaQuery(mediaQueries.tabletPortrait)
  const kind = choiceKinds[category]
  const texts = kind.getTexts()

  /** The screens for hosts offer the new list, too. */
  const showChanged = () => {
    // Neither is waited for: the table and the configuration are refreshed side by side.
    void table.current?.reloadData()
    void visitorConfiguration.refreshVisitorUserConfiguration()
  }
  // Before the table is mounted this counts 0. A page holds 100 rows, well above the 30 that may
  // be enabled.
  const countEnabled = () => (table.current?.getItems() ?? []).filter(({ choice }) => !choice.isDisabled).length
  const open = async (item?: VisitorChoice) => {
    // Only adding is held back. With 29 enabled the dialog opens, with 30 a warning comes instead,
    // and an existing choice can be renamed in either case.
    if (!item && countEnabled() >= mostEnabled) return void notificationHelper.showWarning(texts.tooMany)
    const saved = await modalService.ask({
      component: 'visitorsSettingsTypePurposeEdit',
      size: 'type-purpose-edit',
      resolve: { model: { item, category } },
    })
    // Undefined means that nothing was saved, and the table needn't be read again.
    if (saved !== undefined) showChanged()
  }
  // `size` is the number of all choices, and each row gets it as its `count`. The menu and
  // `moveToBottom` need it to know the last place.
  const getItems = (criteria: ListCriteria) =>
    kind.read(criteria).map(({ items, size }) => ({
      items: items.map((choice) => toChoiceRow(choice, { count: size, isBuiltIn: kind.isBuiltIn(choice.key), open })),
      size,
    }))
  /** After a failure the table shows again how things stand. */
  const patch = async ({ id }: ChoiceRow, change: Partial<VisitorChoice>) => {
    // The outcome isn't looked at, because the table is to be read again either way: a row dragged
    // to a place that wasn't saved has to go back.
    await tellOutcome(kind.patch(id, change))
    showChanged()
  }
  // A disabled choice is never the last one enabled, so it can be deleted even when a single other
  // one is left.
  const isLastOne = ({ choice }: ChoiceRow) => !choice.isDisabled && countEnabled() <= 1

  // The keys have to match the values in the rows' menus. An action without an entry here is
  // passed over by the `?.` where they are called.
  const actions: Readonly<Record<string, (row: ChoiceRow) => unknown>> = {
    edit: ({ choice }) => open(choice),
    moveToTop: (row) => patch(row, { order: 1 }),
    // Places start at 1, so the last one equals the count: among 5 choices this asks for place 5.
    moveToBottom: (row) => patch(row, { order: row.count }),
    enable: (row) =>
      countEnabled() >= mostEnabled ? notificationHelper.showWarning(texts.tooMany) : patch(row, { isDisabled: false }),
    async disable(row) {
      // Checked before the question, so that nobody confirms something that is then refused.
      if (isLastOne(row)) return notificationHelper.showWarning(texts.lastOne)
      // The usual question before deleting serves here too, with its button named for disabling.
      if (await askToDelete(texts.confirmDisable, t('VISITORS.TYPES.DISABLE', 'Disable')))
        await patch(row, { isDisabled: true })
    },
    async delete(row) {
      if (isLastOne(row)) return notificationHelper.showWarning(texts.lastOne)
      // Unlike `patch`, this reads the table again only after success, since a no or a failed
      // request has changed nothing in it.
      if ((await askToDelete(texts.confirmDelete)) && (await tellOutcome(kind.remove(row.id)))) showChanged()
    },
  }
  return (
    <>
      <EditorAction>
        <PageAction icon={Plus} onClick={() => void open()}>
          {texts.add}
        </PageAction>
      </EditorAction>
      <CategoryButtons shown={category} />
      <ItemTable
        ref={table}
        aria-label={texts.list}
        columns={getChoiceColumns(texts.column)}
        showHeader
        dragSort
        orderInput={hasRoom}
        paging={{ itemsPerPage: 100 }}
        retrieveItemsAsync={getItems}
        sortOrderChanged={(row, order) => patch(row, { order })}
        onActionMenuItemClick={(row, action) => void actions[action]?.(row)}
        onDataFailure={() => notificationHelper.showError(texts.failed)}
      />
    </>
  )
}

/**
 * The bar is used for its looks alone, hence the empty value and the idle `onChange`. The state
 * lives in the address: a click changes the parameter, and the page picks the list from that.
 */
const CategoryButtons = ({ shown }: { shown: ChoiceCategory }) => (
  <ListBar value={{}} onChange={() => {}} aria-label={t('VISITORS.TYPES.WHICH', 'Which list')}>
    {(['Type', 'Purpose'] as const).map((category) => (
      <BarButton
        key={category}
        isOn={category === shown}
        aria-pressed={category === shown}
        onClick={() =>
          void routerService.changeParameters({ category: category === 'Purpose' ? 'purposes' : null }, 'replace')
        }
      >
        {choiceKinds[category].getTexts().list}
      </BarButton>
    ))}
  </ListBar>
)
