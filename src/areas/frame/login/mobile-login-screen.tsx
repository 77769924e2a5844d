import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import { MessagePage } from '~/kit/layout/message-page'
import { LoginChoice } from './login-choice'
import { createMobileLoginStore } from './mobile-login-store'

/** Where the phone app asks who is there, and signs them in. */
export default observer(function MobileLoginScreen() {
  const { params } = useCurrentStateAndParams()
  const [store] = useState(() => createMobileLoginStore(params))
  useEffect(() => store.open(), [store])
  const { isLoading, choice, error } = store

  if (isLoading && !choice) {
    return <div className="splash" role="status" aria-label={t('COMMON.LABELS.LOADING', 'Loading')} />
  }
  return error?.code === RAZEnums.ErrorType.NoConnection ? (
    <Offline message={error.message} onTryAgain={store.retry} />
  ) : (
    <LoginChoice store={store} />
  )
})

/** It comes with this code: without a connection it would be too late to ask for it. */
const looseCable = Object.assign(new Image(), { src: 'images/collab/ctas/no-providers.svg' })

const Offline = ({ message, onTryAgain }: { message: string; onTryAgain(): void }) => (
  <MessagePage
    title={message}
    desc={t('LOGIN.OFFLINE', 'You’ll be back where you were as soon as it returns.')}
    icon={looseCable.src}
  >
    <Button size="jumbo" fullWidth onClick={onTryAgain}>
      {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
    </Button>
  </MessagePage>
)
