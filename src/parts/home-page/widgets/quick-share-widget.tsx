import { when } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { postUIService } from '~/data/posts/post-ui-service'
import { quickPostHelper } from '~/data/posts/quick-post-helper'
import { Skeleton } from '~/kit/feedback/skeleton'
import { QuickPostBox } from '~/parts/posts/quick-post-box'
import { isScreenRegistered } from '~/parts/screens/load-screen'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { __env } from '~/platform/environment'
import { featureService } from '~/platform/features/feature-service'
import { askAgain } from '~/platform/session/ask-again'
import { change } from '~/platform/records'
import { isQuickPostAvailable } from '~/platform/session/platform-version'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** The composer that newer servers have, closed to a bar. */
    sharebox: { instance: 'default'; sharebarSize: 'large' | 'small'; onCreate(post: Pick<FeedPost, 'id'>): void }
  }
}

/** Where people write something for everybody. What they wrote appears among the recent posts. */
export default observer(function BrowseHomeQuickShareWidget({ size, ...properties }: HomeWidgetProps<'QuickShare'>) {
  const { isLoading, finish } = useFirstLoad(properties)
  // A composer doesn't change its kind while somebody writes.
  const [composer, setComposer] = useState(findComposer)
  const [sharebox] = useState(() => ({
    instance: 'default' as const,
    sharebarSize: size === 'large' ? ('large' as const) : ('small' as const),
    onCreate: tellOfPost,
  }))

  const start = useEffectEvent(() => {
    const composer = findComposer()
    setComposer(composer)
    if (!composer) return finish(false)
    const { canUseSharebox } = quickPostHelper
    canUseSharebox().then(finish, (failure: unknown) => {
      finish(false)
      askAgain(failure, canUseSharebox).then(
        (canWrite) => change(properties.widget, { show: canWrite }),
        () => {},
      )
    })
  })
  // As long as the server hasn't said how old it is, it may offer one.
  useEffect(() => when(() => Boolean(findComposer() ?? __env.platformVersion), start), [])

  if (properties.widget.show === false) return null
  if (isLoading) return <Skeleton height={68} borderRadius={28} />
  return composer === 'sharebox' ? <ScreenBundleHost name="sharebox" props={sharebox} /> : <QuickPostBox />
})

/** Nothing where people can't write posts. */
function findComposer(): 'sharebox' | 'dialog' | undefined {
  if (!isQuickPostAvailable()) return undefined
  const hasSharebox = featureService.isFeatureSupported(PlatformEnums.Features.EmployeeAppSharebox)
  return hasSharebox && isScreenRegistered('sharebox') ? 'sharebox' : 'dialog'
}

const tellOfPost = (post: Pick<FeedPost, 'id'>): void =>
  postUIService.fireEvent({ type: ConsoleEventEnums.Posts.PostCreate, state: 'success', item: post })
