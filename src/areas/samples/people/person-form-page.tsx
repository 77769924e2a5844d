import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import type { User } from '~/data/users/user'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { Input } from '~/kit/fields/input'
import { TextArea } from '~/kit/fields/text-area'
import { AdminPage } from '~/kit/layout/admin-page'
import { Card } from '~/kit/layout/card'
import { FieldPair, PageColumns, PageSection } from '~/kit/layout/page-parts'
import { SaveBar } from '~/kit/layout/save-bar'
import { EmptyState } from '~/kit/lists/empty-state'
import { radii } from '~/kit/styles/tokens'
import { MicroProfileCard } from '~/parts/users/micro-profile-card'
import { routerService } from '~/platform/router/router'
import { guardChanges } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { PersonFailure } from './person-failure'
import { createPersonForm, type PersonField, type PersonForm, refusalText } from './person-form'
import * as styles from './person-form-page.css'
import { createPersonStore, mayEdit, type PersonStore } from './person-store'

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
        <PersonFailure failure={failure} onTryAgain={store.load} />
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
  return (
    <AdminPage
      title={person.name}
      backHref={backHref}
      saveBar={
        <SaveBar
          changes={form.changed.length}
          note={t('SAMPLES.PERSON_FORM.NOTE', 'Colleagues see them as soon as you save.')}
          cancelLabel={t('COMMON.ACTIONS.UNDO', 'Undo')}
          isSaving={form.isSaving}
          isDisabled={Object.keys(form.errors).length > 0}
          onCancel={form.undo}
          onSave={form.save}
        />
      }
    >
      <PageColumns side={<Preview store={store} person={person} form={form} />}>
        <Fields form={form} />
      </PageColumns>
    </AdminPage>
  )
})

const Fields = observer(function Fields({ form }: { form: PersonForm }) {
  const fields = useRef<HTMLDivElement>(null)
  useEffect(() => {
    const refused = Object.keys(form.refused).length > 0
    if (refused) fields.current?.querySelector<HTMLElement>('[aria-invalid]')?.focus()
  }, [form.refused])

  const field = (name: PersonField) => ({
    value: form.draft[name],
    error: form.errors[name],
    placeholder: '',
    onChange: (event: { target: { value: string } }) => form.change(name, event.target.value),
  })
  return (
    <div ref={fields}>
      <PageSection title={t('SAMPLES.PERSON_FORM.NAME_AND_WORK', 'Name and work')}>
        <FieldPair>
          <Input label={t('SAMPLES.PERSON_FORM.FIRST_NAME', 'First name')} labelRequired {...field('firstName')} />
          <Input label={t('SAMPLES.PERSON_FORM.LAST_NAME', 'Last name')} labelRequired {...field('lastName')} />
        </FieldPair>
        <FieldPair>
          <Input
            label={t('SAMPLES.PERSON_FORM.JOB_TITLE', 'Job title')}
            hint={t('SAMPLES.PERSON_FORM.JOB_TITLE_HINT', 'In words that a new colleague understands.')}
            {...field('jobTitle')}
          />
          <Input label={t('SAMPLES.PEOPLE.DEPARTMENT', 'Department')} {...field('department')} />
        </FieldPair>
      </PageSection>
      <PageSection title={t('SAMPLES.PERSON_FORM.FOR_COLLEAGUES', 'For colleagues')}>
        <Input
          type="tel"
          label={t('SAMPLES.PERSON.PHONE', 'Phone')}
          hint={t(
            'SAMPLES.PERSON_FORM.PHONE_HINT',
            'Can also be used to sign in, so each number belongs to one person.',
          )}
          {...field('phoneNumber')}
        />
        <TextArea
          label={t('SAMPLES.PERSON_FORM.BIOGRAPHY', 'About')}
          hint={t('SAMPLES.PERSON_FORM.BIOGRAPHY_HINT', 'What to ask this person about.')}
          charCount={280}
          {...field('biography')}
        />
      </PageSection>
    </div>
  )
})

/** The small card that colleagues see, with what is being typed. */
const Preview = observer(function Preview({ store, person, form }: Omit<EditProps, 'backHref'> & { form: PersonForm }) {
  const { firstName, lastName, jobTitle } = form.draft
  return (
    <Card isFlat title={t('SAMPLES.PERSON_FORM.PREVIEW', 'What colleagues see')}>
      <div className={styles.preview}>
        <MicroProfileCard
          user={{ ...person, name: `${firstName} ${lastName}`.trim(), jobTitle, location: person.homeNetworkName }}
          backgroundImageUrl={store.cover.url}
        />
      </div>
    </Card>
  )
})

const LoadingForm = () => (
  <div role="status" aria-busy>
    <VisuallyHidden>{t('COMMON.LABELS.LOADING', 'Loading')}</VisuallyHidden>
    <PageColumns side={<Skeleton className={styles.loadingPreview} />}>
      <PageSection>
        <SkeletonText width={184} />
        <LoadingFields />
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
