import { useEffect, useState } from 'react'
import { useInViewport } from '~/kit/layout/use-in-viewport'
import type { MentionProps } from '~/kit/rich-text/viewer-context'
import { useBasicResource } from '~/parts/posts/cache/mentions'
import { useProfileHref } from '~/parts/users/use-profile-href'
import { openMentionedPlace } from './open-place'
import { getResourceHref } from './resource-href'
import { MentionPopover } from './mention-popover'
import * as styles from './mentions.css'

/**
 * A name in a text that leads to whom or what it names. A small card about it opens while the pointer rests there. What
 * leads nowhere tells why when it is pressed.
 */
export function MentionLink({ mention, children }: MentionProps) {
  const { id = '', resource } = mention
  const type = resource?.type?.toLowerCase()
  const isPlace = type === 'resource'
  const { ref, entry, isInViewport } = useInViewport()
  const { data: state } = useBasicResource(id, isInViewport && !isPlace)
  const [isPointed, setPointed] = useState(false)
  const [isPressed, setPressed] = usePress(entry?.target)
  const profileHref = useProfileHref(state && type === 'user' ? resource?.id : undefined)
  const href = getResourceHref(mention, state, profileHref)

  const press = () => {
    if (isPlace && resource?.id) openMentionedPlace(resource.id, resource.subtitle)
    else setPressed(!isPressed)
  }
  return (
    <span
      ref={ref}
      onPointerEnter={({ pointerType }) => setPointed(pointerType === 'mouse')}
      onPointerLeave={() => setPointed(false)}
    >
      {href ? (
        <a href={href} className={styles.mention}>
          {children}
        </a>
      ) : isPlace || state ? (
        <button type="button" className={styles.unlinked} onClick={press}>
          {children}
        </button>
      ) : (
        <span className={styles.unlinked}>{children}</span>
      )}
      <MentionPopover mention={mention} show={isPointed} isPressed={isPressed} onClose={() => setPressed(false)} />
    </span>
  )
}

/** Whether the card stands there because somebody has pressed the name. It goes when they press anything else. */
function usePress(mention: Element | undefined) {
  const [isPressed, setPressed] = useState(false)
  useEffect(() => {
    if (!isPressed) return
    const listening = new AbortController()
    const leave = ({ target }: Event) => {
      if (!(target instanceof Node && mention?.contains(target))) setPressed(false)
    }
    for (const event of ['pointerdown', 'focusin']) {
      document.addEventListener(event, leave, { capture: true, signal: listening.signal })
    }
    return () => listening.abort()
  }, [isPressed, mention])
  return [isPressed, setPressed] as const
}
