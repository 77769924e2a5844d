import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { PublishTarget } from '~/data/publishing/publish-to'
import { PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { PublishTargets } from '~/parts/publishing/publish-targets'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { ListChange } from '~/platform/changes'
import { change } from '~/platform/records'
import type { ListPage } from '~/platform/requests/list-page'
import { t } from '~/platform/texts/texts'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { LoadingForm } from '~/parts/editing/editor-states'

interface Props {
  read: () => PromiseLike<ListPage<PublishTarget>>
  save: (change: ListChange<PublishTarget>) => PromiseLike<unknown>
  isReadOnly?: boolean
}

/** Whom and what a channel or a group is published to. */
export function PublishForm({ read, ...form }: Props) {
  const { result, hasFailed, reload } = useLoaded(read)
  if (result) return <TargetsForm targets={result.items} {...form} />
  if (!hasFailed) return <LoadingForm fields={2} />
  return (
    <LoadFailure
      text={t('PUBLISHING.ERRORS.NOT_LOADED', 'Whom this is published to didn’t load.')}
      onTryAgain={reload}
    />
  )
}

const TargetsForm = observer(function TargetsForm({
  targets,
  save,
  isReadOnly = false,
}: Omit<Props, 'read'> & { targets: PublishTarget[] }) {
  const [draft] = useState(() =>
    createDraft({ targets }, ({ before, after }) => save({ before: before.targets, after: after.targets })),
  )
  return (
    <div className={form}>
      <PageSection title={t('PUBLISHING.LABELS.PUBLISH_TO', 'Publish to')}>
        <PublishTargets
          targets={draft.model.targets}
          onChange={(chosen) => change(draft.model, { targets: chosen })}
          disabled={isReadOnly || draft.isSaving}
        />
      </PageSection>
      <DraftSaveBar draft={draft} />
    </div>
  )
})
