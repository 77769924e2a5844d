import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { User } from '~/data/users/user'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import type { FieldOption } from '~/kit/fields/field-option'
import { AdminPage } from '~/kit/layout/admin-page'
import { FieldPair, PageColumns, PageSection } from '~/kit/layout/page-parts'
import { SaveBar } from '~/kit/layout/save-bar'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { radii } from '~/kit/styles/tokens'
import { getListHref } from '~/parts/records/use-list-query'
import { MicroProfileCard } from '~/parts/users/micro-profile-card'
import { createPersonStore, mayEdit, type PersonStore } from '~/parts/users/person/person-store'
import { useLocationOptions } from '~/parts/users/person/user-filters'
import { routerService } from '~/platform/router/router'
import { guardChanges } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { PersonFailure } from '~/parts/users/person/person-failure'
import { PersonFields } from './person-fields'
import { createPersonForm, type PersonForm, refusalText } from './person-form'
import * as styles from './person-form-page.css'

/** Where administrators change somebody's details. */
export default observer(function PersonFormPage() {
  const { params } = useCurrentStateAndParams()
  const [store] = useState(() => createPersonStore(params.id))
  useEffect(() => store.open(), [store])
  const { person, failure } = store
  const backHref = routerService.getHref('samplelayouts.person', { id: params.id }) ?? ''

  if (person && mayEdit(person)) return <EditPerson store={store} person={person} backHref={backHref} />
  return (
    <AdminPage title={person?.name ?? t('SAMPLES.PERSON_FORM.TITLE', 'Details')} backHref={backHref}>
      {person ? (
        <EmptyState
          size="big"
          imageSrc="images/lgcta/no-permissions.svg"
          title={refusalText(person.name)}
          text={t('SAMPLES.PERSON_FORM.REFUSED_HINT', 'Ask one of them if something isn’t right.')}
        />
      ) : failure ? (
        <PersonFailure allHref={getListHref('samplelayouts.people')} failure={failure} onTryAgain={store.load} />
      ) : (
        <LoadingForm />
      )}
    </AdminPage>
  )
})

interface EditProps {
  store: PersonStore
  person: User
  backHref: string
}

const EditPerson = observer(function EditPerson({ store, person, backHref }: EditProps) {
  const [form] = useState(() => createPersonForm(person))
  useEffect(() => guardChanges(() => form.changed.length > 0), [form])
  const locations = useLocationOptions(person)
  return (
    <AdminPage
      title={person.name}
      backHref={backHref}
      saveBar={
        <SaveBar
          changes={form.changed.length}
          note={t('SAMPLES.PERSON_FORM.NOTE', 'Colleagues see it as soon as you save.')}
          cancelLabel={t('COMMON.ACTIONS.UNDO', 'Undo')}
          isSaving={form.isSaving}
          isDisabled={Object.keys(form.errors).length > 0}
          onCancel={form.undo}
          onSave={form.save}
        />
      }
    >
      <PageColumns side={<Preview person={person} form={form} locations={locations} coverUrl={store.cover?.url} />}>
        <PersonFields form={form} locations={locations} />
      </PageColumns>
    </AdminPage>
  )
})

interface PreviewProps {
  person: User
  form: PersonForm
  locations: readonly FieldOption[]
  coverUrl: string | undefined
}

/** The small card that colleagues see, with what is being typed. */
const Preview = observer(function Preview({ person, form, locations, coverUrl }: PreviewProps) {
  const { firstName, lastName, jobTitle, homeNetworkId } = form.draft
  const name = `${firstName} ${lastName}`.trim()
  const location = locations.find(({ value }) => value === homeNetworkId)?.label
  return (
    <PageSection title={t('SAMPLES.PERSON_FORM.PREVIEW', 'What colleagues see')}>
      <div className={styles.preview}>
        <MicroProfileCard user={{ ...person, name, jobTitle, location }} backgroundImageUrl={coverUrl} />
      </div>
    </PageSection>
  )
})

const LoadingForm = () => (
  <div role="status" aria-busy>
    <VisuallyHidden>{t('COMMON.LABELS.LOADING', 'Loading')}</VisuallyHidden>
    <PageColumns side={<Skeleton className={styles.loadingPreview} />}>
      <PageSection>
        <SkeletonText width={184} />
        <LoadingFields />
        <LoadingField />
        <LoadingFields />
      </PageSection>
    </PageColumns>
  </div>
)

const LoadingFields = () => (
  <FieldPair>
    <LoadingField />
    <LoadingField />
  </FieldPair>
)

const LoadingField = () => (
  <div className={styles.loadingField}>
    <SkeletonText width={96} />
    <Skeleton height={48} borderRadius={radii.md} />
  </div>
)
