import { Check, Lock, type LucideIcon } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { Icon } from '~/kit/icons/icon'
import { CardRow } from '~/kit/layout/card'
import { HeroCard } from '~/kit/layout/hero-card'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { text } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import * as styles from './widget-ftu.css'
import type { Checklist, ChecklistTask } from './checklist-store'
import { SheetCard } from '~/kit/layout/sheet-card'

/** Leads the owner of a new account to their first display that plays something. */
export const WidgetFtu = observer(function WidgetFtu({ checklist }: { checklist: Checklist }) {
  const { tasks, percentage } = checklist
  if (checklist.hasFailed) return <FailedChecklist onTryAgain={checklist.check} />

  const next = tasks.find(({ isNext }) => isNext)
  return (
    <div className={styles.widget}>
      <HeroCard
        title={t('DASHBOARD.CHECKLIST.TITLE', 'Get Started with Orvanti')}
        imageSrc="images/lgcta/welcome-to-orvanti.svg"
        lead={t('DASHBOARD.CHECKLIST.LEAD', 'Four steps, and your first display plays what you made.')}
      >
        {next && !next.isDisabled && (
          <Button category="onDeep" onClick={next.start}>
            {labelOf(next)}
          </Button>
        )}
      </HeroCard>
      <SheetCard>
        <p className={text.heading2}>
          <bdi>{t('DASHBOARD.CHECKLIST.PERCENTAGE', '{{percentage}} %', { percentage })}</bdi>
        </p>
        <ProgressBar
          className={styles.progress}
          value={percentage / 100}
          label={t('DASHBOARD.CHECKLIST.PROGRESS', 'Steps done')}
        />
        <ol>
          {tasks.map((task, index) => (
            <TaskRow key={task.name} task={task} position={index + 1} />
          ))}
        </ol>
      </SheetCard>
    </div>
  )
})

function TaskRow({ task, position }: { task: ChecklistTask; position: number }) {
  const { isCompleted, isDisabled, start } = task
  const mayStart = !isCompleted && !isDisabled
  return (
    <CardRow
      picture={<Mark task={task} position={position} />}
      title={<span className={isCompleted || isDisabled ? styles.quiet : ''}>{labelOf(task)}</span>}
      subtitle={stateOf(task)}
      onClick={mayStart ? () => void start() : undefined}
    />
  )
}

function Mark({ task: { isCompleted, isNext, isDisabled }, position }: { task: ChecklistTask; position: number }) {
  const sign: LucideIcon | undefined = isCompleted ? Check : isDisabled ? Lock : undefined
  const look = isCompleted ? styles.mark.done : isNext ? styles.mark.next : styles.mark.later
  return (
    <span className={look} aria-hidden>
      {sign ? <Icon path={sign} size={18} /> : position}
    </span>
  )
}

function labelOf({ name }: ChecklistTask): string {
  if (name === 'createCard') return t('DASHBOARD.CHECKLIST.CREATE_CARD', 'Create your first card')
  if (name === 'createChannel') return t('DASHBOARD.CHECKLIST.CREATE_CHANNEL', 'Create your first channel')
  if (name === 'registerDevice') return t('DASHBOARD.CHECKLIST.REGISTER_DEVICE', 'Register a display')
  return t('DASHBOARD.CHECKLIST.PUBLISH_CHANNEL', 'Publish your channel to your display')
}

function stateOf({ isCompleted, isNext, isDisabled }: ChecklistTask): string | undefined {
  if (isCompleted) return t('DASHBOARD.CHECKLIST.DONE', 'Done')
  if (isDisabled) return t('DASHBOARD.CHECKLIST.NOT_YET', 'Needs a channel and a display')
  return isNext ? t('DASHBOARD.CHECKLIST.NEXT', 'Next') : undefined
}

const FailedChecklist = ({ onTryAgain }: { onTryAgain(): Promise<void> }) => (
  <SheetCard title={t('DASHBOARD.CHECKLIST.TITLE', 'Get Started with Orvanti')}>
    <EmptyState
      imageSrc="images/smcta/no-search-results.svg"
      title={t('DASHBOARD.CHECKLIST.FAILED', 'Your first steps didn’t load')}
      text={t('DASHBOARD.CHECKLIST.FAILED_HINT', 'What you have made so far is safe.')}
      buttonText={t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
      onButtonClick={() => void onTryAgain()}
    />
  </SheetCard>
)
