import { Button } from '~/kit/buttons/button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'

/** For people who can book nothing that a meeting could be in. */
export const CalendarPluginNoAccess = () => (
  <EmptyState
    size="big"
    imageSrc="images/lgcta/logout.svg"
    title={t('PLUGIN.CALENDAR.NO_ACCESS.TITLE', 'There is nothing to book here')}
    text={t(
      'PLUGIN.CALENDAR.NO_ACCESS.TEXT',
      'Your organization doesn’t let people add rooms or buildings to their meetings. Somebody else can sign in.',
    )}
  >
    <Button category="blind" onClick={calendarPluginService.logOut}>
      {t('COMMON.ACTIONS.SIGN_OUT', 'Sign out')}
    </Button>
  </EmptyState>
)
