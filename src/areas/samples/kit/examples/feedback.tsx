/*
 * Shows how the interface answers and waits: toasts, badges, a spinner, a progress bar and
 * skeletons. Toasts appear twice, first drawn in place as plain elements with fixed content, then
 * opened above the page by buttons that call the notification helper. The drawn ones need no
 * helper and stay where they are, which makes them easy to compare. Apart from what the buttons
 * open, the examples hold no state.
 */
import { Button } from '~/kit/buttons/button'
import { Badge } from '~/kit/feedback/badge'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { Spinner } from '~/kit/feedback/spinner'
import { ToastMessage } from '~/kit/feedback/toast-message'
import { grow, row, stack, wrappingRow } from '~/kit/styles/arranging.css'
import { escapeHtml } from '~/platform/texts/markup'
import { notificationHelper } from '~/platform/toasts'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Feedback', title: 'Toasts, badges and waiting', Example: Feedback }

/**
 * A name as somebody could type it, with markup inside. It goes through escapeHtml before it
 * enters a message, so the tags show up as letters: the b tag arrives as &lt;b&gt; and not as bold
 * type. The News button puts its own b tags around "reception" and escapes just the name, because
 * escaping the whole sentence would turn the wanted markup into text as well.
 */
const typedName = '<b>Elif</b> Sarı'

/**
 * The handlers of the drawn toasts are empty on purpose of the display: passing onDelete or an
 * action is what matters, not what they do. Note the order of arguments in showError, the message
 * first and the title second, while the drawn error toast names both. The row of skeletons carries
 * aria-busy, so assistive technology can tell that its content is still on the way.
 */
function Feedback() {
  return (
    <StateGrid>
      <State name="Toasts" wide>
        <ToastMessage toast={{ type: 'success', message: 'Desk 2.14 is yours until five' }} />
        <ToastMessage toast={{ type: 'info', message: `${escapeHtml(typedName)} is at reception` }} />
        <ToastMessage toast={{ type: 'warning', message: 'You are offline. We’ll send it later.' }} />
        <ToastMessage
          toast={{ type: 'info', message: 'The kiln is warm', action: { text: 'Read', run: () => {} } }}
          onDelete={() => {}}
        />
        <ToastMessage
          toast={{ type: 'error', title: 'The picture didn’t upload', message: 'It is larger than 20 MB.' }}
          onDelete={() => {}}
        />
      </State>
      <State name="Open one above the page" wide>
        <div className={wrappingRow}>
          <Button category="blind" onClick={() => notificationHelper.showSuccess('Desk 2.14 is yours until five')}>
            Success
          </Button>
          <Button
            category="blind"
            onClick={() => notificationHelper.showInfo(`${escapeHtml(typedName)} is at <b>reception</b>`)}
          >
            News
          </Button>
          <Button
            category="blind"
            onClick={() => notificationHelper.showWarning('You are offline. We’ll send it later.')}
          >
            Warning
          </Button>
          <Button
            category="blind"
            onClick={() => notificationHelper.showError('It is larger than 20 MB.', 'The picture didn’t upload')}
          >
            Failure, stays
          </Button>
        </div>
      </State>
      <State name="Badges" wide>
        <div className={wrappingRow}>
          <Badge tone="good">Playing</Badge>
          <Badge tone="warn">Update waiting</Badge>
          <Badge tone="bad">Offline</Badge>
          <Badge tone="info">New</Badge>
          <Badge>Asleep</Badge>
          <Badge tone="own" style={{ '--tint': '#c8553d' }}>
            Mill Yard
          </Badge>
          <Badge isPlain>Draft</Badge>
        </div>
      </State>
      <State name="Spinner">
        <div className={row}>
          <Spinner a11ytext="Loading" />
          <Spinner size="large" a11ytext="Loading" />
        </div>
      </State>
      <State name="Progress" wide>
        <ProgressBar value={0.64} label="Uploading the picture" />
      </State>
      <State name="Before the first data" wide>
        <div className={row} aria-busy="true">
          <Skeleton width={64} height={64} borderRadius={12} />
          <div className={`${stack} ${grow}`}>
            <SkeletonText width="40%" />
            <SkeletonText />
          </div>
          <Skeleton height={40} circle />
        </div>
      </State>
    </StateGrid>
  )
}
