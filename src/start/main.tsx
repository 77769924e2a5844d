import { createRoot } from 'react-dom/client'
import './connections'
import { obeyFramedPages } from './console-commands'
import { ConsolePage } from './console-page'
import { watchDevice } from './device'
import { registerEverything } from './registrations'
import { startUp } from './start-up'
import { guardTransitions } from './transition-guard'

registerEverything()
guardTransitions()
obeyFramedPages()
watchDevice()

const place = document.getElementById('console')
if (place) createRoot(place).render(<ConsolePage onTryAgain={startUp} />)
void startUp()
