import { observer } from 'mobx-react-lite'
import { type FormEvent, useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import type { FormField } from '~/parts/forms/form-field'
import { type FormApi, OvFormRenderer } from '~/parts/forms/form-renderer'
import { visitorKioskHelper } from './kiosk-session'
import { isOpen } from './questions'
import { saveRegistration } from './registration'
import { KioskStepFrame, StepTitle } from './step-parts'
import * as styles from './reception.css'

/** Somebody who is expected, and hasn't answered all that they have to. */
export const VisitorsKioskPreregistration = () => <Registration title="A few things are missing" />

/** Somebody without an invitation. */
export const VisitorsKioskNewRegistration = () => <Registration title="Who are you?" />

const Registration = observer(function Registration({ title }: { title: string }) {
  const { questions } = visitorKioskHelper.getSession()
  return <KioskStepFrame>{questions && <Questions title={title} questions={questions} />}</KioskStepFrame>
})

function Questions({ title, questions }: { title: string; questions: readonly FormField[] }) {
  const form = useRef<FormApi>(undefined)
  const [answers, setAnswers] = useState(questions)
  const requiredFields = answers.some((field) => field.isRequired && isOpen(field))
  const onFormApiReady = (api: FormApi) => {
    form.current = api
    const first = questions.find(isOpen)
    if (first) api.goTo(first.id)
  }
  const onFormChange = ({ value }: { value: FormField[] }) => setAnswers(value)
  const saveClick = (event: FormEvent) => {
    event.preventDefault()
    if (!form.current?.checkError()) void saveRegistration(answers)
  }
  return (
    <div className={styles.step}>
      <form className={styles.form} autoComplete="off" noValidate onSubmit={saveClick}>
        <StepTitle>{title}</StepTitle>
        <div className={styles.fields}>
          <OvFormRenderer
            model={questions}
            options={{ errorOn: 'check' }}
            onApiReady={onFormApiReady}
            onChange={onFormChange}
          />
        </div>
        {/* Whoever presses it too early is led to what is missing. */}
        <Button category={requiredFields ? 'secondary' : 'primary'} className={styles.huge} type="submit">
          Go on
        </Button>
      </form>
    </div>
  )
}
