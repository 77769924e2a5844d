import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Select } from '~/kit/fields/select'
import { TextArea } from '~/kit/fields/text-area'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { useReportPostMutation } from '~/parts/posts/cache/post-actions'
import { useReportCategoriesQuery } from '~/parts/posts/cache/reports'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'

const mostCharacters = 250

/** Tells the moderators what is wrong with a post, and stays open when that fails. */
export default function ReportPostModal({ resolve, close, dismiss, guard }: DialogProps<'reportPostModal'>) {
  const { data: categories, isError, refetch } = useReportCategoriesQuery()
  const [chosen, setChosen] = useState<string>()
  const [remarks, setRemarks] = useState('')
  const { mutate: report, isPending } = useReportPostMutation({ options: { onSuccess: () => close(true) } })
  const hasRemarks = remarks !== ''
  useEffect(() => guard(hasRemarks ? askToLeave : undefined), [guard, hasRemarks])
  const categoryId = chosen ?? categories?.[0]?.id
  return (
    <>
      <ModalHeader>{t('EMPLOYEEAPP.COMMUNITY.REPORTING.TITLE', 'Report this post')}</ModalHeader>
      <ModalBody className={wideStack}>
        <p>{t('EMPLOYEEAPP.COMMUNITY.REPORTING.TEXT', 'Those who look after this place will read it.')}</p>
        {categories ? (
          <Select
            label={t('EMPLOYEEAPP.COMMUNITY.REPORTING.REASON', 'What is wrong?')}
            options={categories.map(({ id, name }) => ({ value: id, label: name }))}
            value={categoryId ?? null}
            onChange={setChosen}
          />
        ) : isError ? (
          <LoadFailure onTryAgain={() => void refetch()} />
        ) : (
          <Skeleton height={48} borderRadius={12} />
        )}
        <TextArea
          aria-label={t('EMPLOYEEAPP.COMMUNITY.REPORTING.COMMENTS', 'Additional comments')}
          placeholder={t(
            'EMPLOYEEAPP.COMMUNITY.REPORTING.ADD_ADDITIONAL_COMMENTS_HERE',
            'Add additional comments here...',
          )}
          value={remarks}
          charCount={mostCharacters}
          onChange={(event) => setRemarks(event.target.value.slice(0, mostCharacters))}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" disabled={isPending} onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button
          disabled={!categoryId}
          loading={isPending}
          onClick={() => categoryId && report({ ...resolve, categoryId, remarks })}
        >
          {t('COMMON.ACTIONS.REPORT', 'Report')}
        </Button>
      </ModalFooter>
    </>
  )
}
