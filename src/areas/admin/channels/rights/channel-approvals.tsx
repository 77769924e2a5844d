import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { ChannelApprovalSettings } from '~/data/channels/channel-approval-mapper'
import { playlistService } from '~/data/playlists/playlist-service'
import { PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { LoadFailure } from '~/parts/screens/load-failure'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { LoadingForm } from '~/parts/editing/editor-states'
import { useOpenChannel } from '../editor/open-channel'
import { EditChannelApprovalsSettings } from './approval-settings'

export default function ChannelApprovals() {
  const { id } = useOpenChannel()
  const { result: approvals, hasFailed, reload } = useLoaded(() => readApprovals(id))
  if (approvals) return <ApprovalsForm id={id} approvals={approvals} />
  if (!hasFailed) return <LoadingForm fields={1} />
  return (
    <LoadFailure
      text={t('CHANNELS.APPROVALS.NOT_LOADED', 'What waits for approval didn’t load.')}
      onTryAgain={reload}
    />
  )
}

/** Servers may answer nothing as long as nobody has settled anything: then all changes play at once. */
const readApprovals = (id: string) =>
  playlistService
    .getChannelApprovalSettings(id)
    .map((settings): ChannelApprovalSettings => settings ?? { approvalRequired: false, operations: [] })

const ApprovalsForm = observer(function ApprovalsForm({
  id,
  approvals,
}: {
  id: string
  approvals: ChannelApprovalSettings
}) {
  const [draft] = useState(() =>
    createDraft({ approvals }, ({ before, after }) =>
      playlistService.updateChannelApprovalSettings(id, { before: before.approvals, after: after.approvals }),
    ),
  )
  return (
    <>
      <PageSection>
        <EditChannelApprovalsSettings
          approvals={draft.model.approvals}
          onChange={(changed) => change(draft.model, { approvals: changed })}
          disabled={draft.isSaving}
        />
      </PageSection>
      <DraftSaveBar draft={draft} />
    </>
  )
})
