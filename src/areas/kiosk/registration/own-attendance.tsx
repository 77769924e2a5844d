import type { VisitorsEvent } from '~/data/visitors/visit'
import type { VisitAnswer } from '~/data/visitors/visit-client'
import { visitorsApiService } from '~/data/visitors/visitors-api-service'
import { Choice, ChoiceGroup } from '~/kit/fields/choice-group'
import { Card } from '~/kit/layout/card'
import { changeAtOnce } from '~/platform/optimistic'
import { unlessDone } from '~/platform/requests/lost-answers'
import { t } from '~/platform/texts/texts'
import type { Attendance, VisitStanding } from './visit-standing'
import { choice } from './registration.css'

const statuses: Record<VisitAnswer, Attendance> = { accept: 'Accepted', tentative: 'Maybe', decline: 'Declined' }

/** The last answer goes last, however fast somebody changes their mind. */
let sending: Promise<unknown> = Promise.resolve()

/** Answers the invitation. It shows at once, and goes back when it wasn't saved. */
export function attendanceClick(entry: VisitStanding['entry'], visit: VisitorsEvent, attendance: VisitAnswer): void {
  if (!entry || entry.status === statuses[attendance]) return
  const post = () =>
    unlessDone(visitorsApiService.postCurrentVisitorAction(visit.id, attendance), async () => {
      const latest = await visitorsApiService.getEvent(visit.id)
      const isSaved = latest?.visitors.some(({ id, status }) => id === entry.id && status === statuses[attendance])
      return isSaved ? latest : undefined
    })
  const send = () => (sending = sending.then(post, post))
  void changeAtOnce(entry, { status: statuses[attendance] }, send, {
    failure: t('GUESTS.REGISTRATION.ANSWER_NOT_SAVED', 'Your answer wasn’t saved. Please try again.'),
  })
}

interface Props {
  entry: VisitStanding['entry']
  visit: VisitorsEvent
  attendance: Attendance
}

/** For those who have answered, and may change their mind. */
export const OwnAttendance = ({ entry, visit, attendance }: Props) => (
  <Card title={t('GUESTS.REGISTRATION.WILL_YOU_COME', 'Will you come?')}>
    <ChoiceGroup
      value={attendance}
      orientation="horizontal"
      aria-label={t('GUESTS.REGISTRATION.WILL_YOU_COME', 'Will you come?')}
      onValueChange={(chosen) => {
        const answer = answers.find((one) => statuses[one] === chosen)
        if (answer) attendanceClick(entry, visit, answer)
      }}
    >
      <Choice id="Accepted" className={choice}>
        {t('GUESTS.REGISTRATION.YES', 'Yes')}
      </Choice>
      <Choice id="Maybe" className={choice}>
        {t('GUESTS.REGISTRATION.MAYBE', 'Maybe')}
      </Choice>
      <Choice id="Declined" className={choice}>
        {t('GUESTS.REGISTRATION.NO', 'No')}
      </Choice>
    </ChoiceGroup>
  </Card>
)

const answers = ['accept', 'tentative', 'decline'] as const
