import { Button } from '~/kit/buttons/button'
import { MessagePage } from '~/kit/layout/message-page'
import { t } from '~/platform/texts/texts'

/** The last resort, when something broke that stands around all screens. */
export const BrokenPage = () => (
  <MessagePage
    title={t('COMMON.START.BROKEN', 'This page can’t be shown')}
    desc={t('COMMON.START.BROKEN_TEXT', 'Load it again. What you saved is safe.')}
    icon="images/lgcta/guy-falling-into-a-box.svg"
  >
    <Button size="jumbo" fullWidth onClick={() => window.location.reload()}>
      {t('COMMON.ACTIONS.LOAD_AGAIN', 'Load again')}
    </Button>
  </MessagePage>
)
