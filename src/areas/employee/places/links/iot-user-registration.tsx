import { useState } from 'react'
import { reservationIotApiService } from '~/data/sensors/reservation-iot-api-service'
import { userService } from '~/data/users/user-service'
import { Button } from '~/kit/buttons/button'
import { useLoaded } from '~/kit/layout/use-loaded'
import { MessagePage } from '~/kit/layout/message-page'
import { waysOn } from '~/kit/layout/message-page.css'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

/** The link at a sensor leads here. Whoever registers may use what it controls. */
export default function IotUserRegistration() {
  const { result: user } = useLoaded(() => userService.getCurrentUser())
  const [state, setState] = useState<'asking' | 'sending' | 'registered' | 'failed'>('asking')

  async function register(): Promise<void> {
    setState('sending')
    try {
      await reservationIotApiService.registerIotUser(routerService.getParameter('accessLinkId'))
      setState('registered')
    } catch {
      setState('failed')
    }
  }

  if (state === 'registered' || state === 'failed') return <Answer hasFailed={state === 'failed'} />
  const isSending = state === 'sending'
  return (
    <MessagePage
      title={t('EMPLOYEEAPP.SENSORS.REGISTER_TITLE', 'Use the devices here?')}
      desc={
        user?.name
          ? t(
              'EMPLOYEEAPP.SENSORS.REGISTER_TEXT_NAME',
              'The devices at this place will know you as {{name}}, and you can switch them.',
              { name: user.name },
            )
          : t('EMPLOYEEAPP.SENSORS.REGISTER_TEXT', 'The devices at this place will know you, and you can switch them.')
      }
    >
      <div className={waysOn}>
        <Button loading={isSending} onClick={() => void register()}>
          {t('EMPLOYEEAPP.SENSORS.REGISTER', 'Register')}
        </Button>
        <Button category="blind" disabled={isSending} onClick={goHome}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
      </div>
    </MessagePage>
  )
}

const Answer = ({ hasFailed }: { hasFailed: boolean }) => (
  <MessagePage
    {...(hasFailed
      ? {
          icon: 'images/lgcta/guy-falling-into-a-box.svg',
          title: t('EMPLOYEEAPP.SENSORS.NOT_REGISTERED', 'You aren’t registered'),
          desc: t(
            'EMPLOYEEAPP.SENSORS.NOT_REGISTERED_TEXT',
            'The link may have expired. Scan the code at the place again, or ask your facility team.',
          ),
        }
      : {
          icon: 'images/lgcta/welcome-to-orvanti.svg',
          title: t('EMPLOYEEAPP.SENSORS.REGISTERED', 'You are registered'),
          desc: t('EMPLOYEEAPP.SENSORS.REGISTERED_TEXT', 'You can use the devices at this place now.'),
        })}
  >
    <Button onClick={goHome}>{t('ERRORS.ACTIONS.HOME', 'Go to home')}</Button>
  </MessagePage>
)

const goHome = () => void routerService.navigate('browse')
