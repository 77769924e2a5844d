import '~/platform/storage/blocked-storage'
import { createRoot } from 'react-dom/client'
import { followTextSize } from '~/kit/layout/text-size'
import { consoleMessageApiService } from '~/platform/hosts/console-message-api-service'
import { routerService } from '~/platform/router/router'
import { waitForCalm } from './calm'
import './connections'
import './install-question'
import { obeyFramedPages } from './console-commands'
import { ConsolePage } from './console-page'
import { watchDevice } from './device'
import { helpKeyboards } from './keyboard'
import { prepareLinks } from './links-ahead'
import { askForLostFiles } from './lost-files'
import { followReleases } from './new-release'
import './orvanti-record'
import { registerEverything } from './registrations'
import { startUp } from './start-up'
import { onTransitionLoading } from './transition-guard'
import { tryAgain } from './try-again'

registerEverything()
onTransitionLoading()
routerService.trackUrlChange()
obeyFramedPages()
consoleMessageApiService.initEventListener()
watchDevice()
followTextSize()
followReleases()
askForLostFiles()
waitForCalm()
prepareLinks()
helpKeyboards()

const place = document.getElementById('console')
if (place) createRoot(place).render(<ConsolePage onTryAgain={tryAgain} />)
void startUp()
