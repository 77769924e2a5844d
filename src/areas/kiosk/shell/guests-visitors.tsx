import { UIView, useCurrentStateAndParams } from '@uirouter/react'
import { MessagePage } from '~/kit/layout/message-page'
import { t } from '~/platform/texts/texts'

/** Holds the pages of visitors. By itself it opens on phones that have scanned the code for the tablet. */
export default function GuestsVisitors() {
  const { name } = useCurrentStateAndParams().state
  if (name !== 'guests.visitors') return <UIView />
  return (
    <MessagePage
      title={t('GUESTS.VISITORS.CODE_FOR_TABLET', 'This code is for the tablet')}
      desc={t('GUESTS.VISITORS.CODE_FOR_TABLET_TEXT', 'Hold it before the camera of the tablet at the reception.')}
      icon="images/lgcta/desk-dude.svg"
    />
  )
}
