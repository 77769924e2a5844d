import { Eye, Plus } from 'lucide-react'
import { useRef } from 'react'
import type { VisitorQuestion } from '~/data/visitors/visitor-settings'
import { visitorSettingsClient } from '~/data/visitors/visitor-settings-client'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { PageAction } from '~/kit/layout/admin-page'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { mediaQueries } from '~/kit/styles/tokens'
import { EditorAction } from '~/parts/editing/editor-page'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { deleteQuestion, moveQuestion, settleRequirement } from './question-actions'
import { getQuestionColumns, type QuestionRow, toQuestionRow } from './question-columns'

/** What visitors are asked, in the order in which they see it. */
export default function VisitorsSettingsPreregistration() {
  const table = useRef<TableApi<QuestionRow>>(null)
  const hasRoom = useMediaQuery(mediaQueries.tabletPortrait)
  const reload = () => void table.current?.reloadData()

  const open = async (item?: VisitorQuestion) => {
    const saved = await modalService.ask({
      component: 'visitorsEditField',
      size: 'visitors-edit-field',
      resolve: { item },
    })
    if (saved) reload()
  }
  const getItems = async () => {
    const configuration = await visitorSettingsClient.getConfiguration()
    const items = configuration.visitorFields.map((question) =>
      toQuestionRow(question, configuration, (item) => void open(item)),
    )
    return { items, totalItems: items.length }
  }
  const act = async ({ question }: QuestionRow, action: string) => {
    if (action === 'edit') return open(question)
    if (await (action === 'delete' ? deleteQuestion(question) : settleRequirement(action))) reload()
  }
  const sortOrderChanged = async ({ question }: QuestionRow, place: number) => {
    const systemCount = table.current?.getItems().filter(({ isFixed }) => isFixed).length ?? 0
    await moveQuestion(question, place - systemCount - 1)
    reload()
  }
  return (
    <>
      <EditorAction>
        <PreviewButton />
        <PageAction icon={Plus} onClick={() => void open()}>
          {t('VISITORS.QUESTIONS.ADD', 'Add question')}
        </PageAction>
      </EditorAction>
      <ItemTable
        ref={table}
        aria-label={t('VISITORS.QUESTIONS.LIST', 'What visitors are asked')}
        columns={getQuestionColumns()}
        showHeader
        dragSort
        orderInput={hasRoom}
        paging={{ itemsPerPage: 100 }}
        retrieveItemsAsync={getItems}
        sortOrderChanged={sortOrderChanged}
        onActionMenuItemClick={(row, action) => void act(row, action)}
        onDataFailure={() =>
          notificationHelper.showError(t('VISITORS.QUESTIONS.FAILED', 'Error getting registration settings'))
        }
      />
    </>
  )
}

function PreviewButton() {
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  const label = t('VISITORS.QUESTIONS.PREVIEW', 'Preview')
  const preview = () =>
    void modalService.ask({
      component: 'visitorsPreregistrationPreview',
      size: 'visitors-preregistration-preview',
      kind: 'drawer',
      resolve: {},
    })
  return hasRoom ? (
    <Button category="secondary" icon={Eye} onClick={preview}>
      {label}
    </Button>
  ) : (
    <IconButton category="iconNeutral" size="small" icon={Eye} iconA11yMessage={label} onClick={preview} />
  )
}
