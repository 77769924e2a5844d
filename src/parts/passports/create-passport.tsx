import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import type { Application } from '~/data/passports/passport'
import { passportService } from '~/data/passports/passport-service'
import { Button } from '~/kit/buttons/button'
import { FieldError } from '~/kit/fields/field-frame'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { LoadingForm } from '~/parts/editing/editor-states'
import type { FormField } from '~/parts/forms/form-field'
import { type FormApi, OvFormRenderer } from '~/parts/forms/form-renderer'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { readRefusal } from '~/platform/requests/failure-texts'
import { t } from '~/platform/texts/texts'
import {
  answerWithReading,
  type ApplicationChoice,
  readAnswers,
  readApplicationChoice,
  toFormFields,
} from './application-choice'
import { getPassportIcon } from './passport-icon'
import { readConnected } from './sign-in'
import { SigningIn, useSignInOfDialog } from './signing-in'

/** Signs in to an application elsewhere, so that the organisation can use the account from then on. */
const PassportCreateModal = observer(function PassportCreateModal({
  resolve: { model },
  close,
  dismiss,
  guard,
}: DialogProps<'passportCreateModal'>) {
  const signIn = useSignInOfDialog(guard)
  const [connecting, setConnecting] = useState<Application>()
  const [problem, setProblem] = useState<string>()

  async function connect(application: Application, answers: Record<string, unknown> = {}): Promise<void> {
    setConnecting(application)
    setProblem(undefined)
    const { name, displayName, metadata } = application
    const creating = passportService.createPassport({
      name,
      displayName,
      metadata: { ...metadata, ...answers },
      ...(model.isHidden && { visibility: 'Hidden' }),
    })
    try {
      const end = await signIn.begin(creating.then(({ id }) => id))
      if (end === 'successful') close({ status: 'success', passport: await readConnected(await creating) })
      else close({ status: 'failed' })
    } catch (failure) {
      // What was typed may only need a correction.
      const reason = hasQuestions(application) ? readRefusal(failure) : undefined
      if (!reason) return close({ status: 'failed' })
      setProblem(reason)
      setConnecting(undefined)
    }
  }

  const { result, hasFailed, reload } = useLoaded(
    () => readApplicationChoice(model),
    (choice) => {
      const [only] = choice?.applications ?? []
      if (!model.application || !only) return
      const answers = model.isReadOnly ? answerWithReading(only) : undefined
      if (answers || !hasQuestions(only)) void connect(only, answers)
    },
  )
  const cancel = () => void dismiss('cancel')
  if (connecting && signIn.isUnderWay)
    return <SigningIn signIn={signIn} application={connecting.displayName} onCancel={cancel} />
  return (
    <>
      <ModalHeader>{t('PASSPORTS.CREATE.TITLE', 'Connect an account')}</ModalHeader>
      {result && result.applications.length > 0 ? (
        <Choice choice={result} problem={problem} onConnect={connect} onCancel={cancel} />
      ) : (
        <ModalBody>
          {hasFailed ? (
            <LoadFailure text={t('PASSPORTS.CREATE.NOT_LOADED', 'The applications didn’t load.')} onTryAgain={reload} />
          ) : result ? (
            <EmptyState text={t('PASSPORTS.CREATE.NONE', 'There is no application here that you could connect.')} />
          ) : (
            <LoadingForm fields={2} />
          )}
        </ModalBody>
      )}
    </>
  )
})
export default PassportCreateModal

const hasQuestions = ({ schema }: Application) => (schema?.inputs ?? []).length > 0

interface ChoiceProps {
  choice: ApplicationChoice
  problem?: string
  onConnect(application: Application, answers: Record<string, unknown>): Promise<void>
  onCancel(): void
}

const all = 'all'

/** First where, then what the application asks. */
function Choice({ choice: { applications, categories }, problem, onConnect, onCancel }: ChoiceProps) {
  const [category, setCategory] = useState(all)
  const [chosen, setChosen] = useState(applications.length === 1 ? applications[0] : undefined)
  const offered = applications.filter((one) => category === all || one.category === category)
  const ApplicationField = applications.length > 5 ? Select : RadioGroup
  const form = useRef<FormApi>(null)
  const [fields, setFields] = useState(() => askFor(chosen))

  const choose = (application: Application | undefined) => {
    setChosen(application)
    setFields(askFor(application))
  }
  const connect = () => {
    if (chosen && !form.current?.checkError()) void onConnect(chosen, readAnswers(fields))
  }
  return (
    <>
      <ModalBody className={widerStack}>
        {categories.length > 1 && (
          <Select
            label={t('PASSPORTS.CREATE.CATEGORY', 'What for')}
            options={[
              { value: all, label: t('PASSPORTS.CREATE.ALL_CATEGORIES', 'Everything') },
              ...categories.map(({ value, name }) => ({ value, label: name })),
            ]}
            value={category}
            onChange={(value) => {
              setCategory(value)
              if (value !== all && chosen?.category !== value) choose(undefined)
            }}
          />
        )}
        {applications.length > 1 ? (
          <ApplicationField
            label={t('PASSPORTS.CREATE.APPLICATION', 'Application')}
            options={offered.map(({ name, displayName, description, category: kind }) => ({
              value: name,
              label: displayName,
              hint: description,
              icon: getPassportIcon(kind),
            }))}
            value={chosen?.name ?? null}
            onChange={(name) => choose(applications.find((one) => one.name === name))}
          />
        ) : (
          <p>{chosen?.description ?? chosen?.displayName}</p>
        )}
        {chosen && fields.length > 0 && (
          <OvFormRenderer
            key={chosen.name}
            model={fields}
            options={{ errorOn: 'check' }}
            onChange={({ value }) => setFields(value)}
            onApiReady={(api) => (form.current = api)}
          />
        )}
        {problem && (
          <p role="alert">
            <FieldError>{problem}</FieldError>
          </p>
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={onCancel}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!chosen} onClick={connect}>
          {chosen
            ? t('PASSPORTS.CREATE.CONNECT', 'Connect {{application}}', { application: chosen.displayName })
            : t('PASSPORTS.CREATE.CONNECT_NONE', 'Connect')}
        </Button>
      </ModalFooter>
    </>
  )
}

const askFor = (application: Application | undefined): FormField[] =>
  toFormFields(application?.schema?.inputs ?? [], application?.metadata)
