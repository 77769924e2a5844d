import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { AdminPage } from '~/kit/layout/admin-page'
import { PageSection } from '~/kit/layout/page-parts'
import { backHistory, goBack } from '~/platform/router/router'
import { getKindName, isProfileKind } from './parts/profile-kind'
import { Profile } from './profile'

/** The page of any profile: its state says of which kind. */
export default observer(function ProfilePage() {
  const { state, params } = useCurrentStateAndParams()
  const [name, setName] = useState<string>()
  const kind = state.name?.replace('profile.', '') ?? ''
  if (!isProfileKind(kind)) return null
  return (
    <AdminPage title={name || params.name || getKindName(kind)} onBack={backHistory.getPrevious() && goBack}>
      <PageSection>
        <Profile kind={kind} id={params.id} givenName={params.name ?? undefined} onNameLoad={setName} />
      </PageSection>
    </AdminPage>
  )
})
