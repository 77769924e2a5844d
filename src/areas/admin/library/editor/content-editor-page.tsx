import { useCurrentStateAndParams } from '@uirouter/react'
import { toJS } from 'mobx'
import { useEffect, useId, useState } from 'react'
import type { ContentEditorAnswer } from '~/data/library/editing/content-editing'
import { Button } from '~/kit/buttons/button'
import { MessagePage } from '~/kit/layout/message-page'
import { DialogFrameContext } from '~/kit/overlays/dialog-parts'
import type { DialogInstance, Guard } from '~/platform/dialogs'
import { postToContainer } from '~/platform/hosts/container'
import { router } from '~/platform/router/router'
import { guardChanges } from '~/platform/router/unsaved-changes'
import { isInIframe } from '~/platform/session/surroundings'
import { t } from '~/platform/texts/texts'
import { ContentEditor } from './content-editor'
import * as styles from './content-editor.css'

/**
 * The editor as a page, for somebody else's page that frames it: that one hears how it ended. Only a host that the
 * organisation has listed hears anything.
 */
export default function ClmContentEditorEmbed() {
  const { contentid: contentId } = useCurrentStateAndParams().params
  const [hasEnded, setHasEnded] = useState(false)
  // Somebody frames the editor, and not the console.
  useEffect(() => (isInIframe() ? refuseOtherScreens() : undefined), [])

  if (typeof contentId !== 'string' || !contentId) {
    return (
      <MessagePage
        title={t('LIBRARY.LABELS.NOTHING_TO_EDIT', 'There is nothing to edit')}
        desc={t('LIBRARY.LABELS.LINK_WITHOUT_CONTENT', 'The link to this page doesn’t say which content is meant.')}
      />
    )
  }
  if (hasEnded) {
    return (
      <MessagePage
        title={t('LIBRARY.LABELS.EDITED', 'You are done here')}
        desc={t('LIBRARY.LABELS.EDITED_HINT', 'The page around this one goes on by itself.')}
      >
        <Button category="blind" onClick={() => setHasEnded(false)}>
          {t('LIBRARY.ACTIONS.EDIT_AGAIN', 'Go on editing')}
        </Button>
      </MessagePage>
    )
  }
  return <EditorOnPage contentId={contentId} onEnd={() => setHasEnded(true)} />
}

function EditorOnPage({ contentId, onEnd }: { contentId: string; onEnd(): void }) {
  const titleId = useId()
  const [frame] = useState(() =>
    createPageFrame((answer) => {
      tellHost(answer)
      onEnd()
    }),
  )
  useEffect(() => guardChanges(frame.isGuarded), [frame])
  return (
    <DialogFrameContext value={{ titleId, hasCloseButton: true, leave: frame.dismiss }}>
      <section className={styles.pageFrame} aria-labelledby={titleId}>
        <ContentEditor {...frame} model={{ content: { id: contentId }, options: { embed: true } }} />
      </section>
    </DialogFrameContext>
  )
}

/** Leaves like a dialog does, though there is none. */
function createPageFrame(end: (answer?: ContentEditorAnswer) => void) {
  let mayLeave: Guard | undefined
  let earlyAnswer: ContentEditorAnswer | undefined
  return {
    isGuarded: () => mayLeave !== undefined,
    close: (answer: ContentEditorAnswer) => end(answer),
    answerWith: (answer: ContentEditorAnswer) => void (earlyAnswer = answer),
    guard: (next: Guard | undefined) => void (mayLeave = next),
    async dismiss(reason?: unknown) {
      if (mayLeave && !(await mayLeave(reason))) return false
      end(earlyAnswer)
      return true
    },
  } satisfies Omit<DialogInstance<ContentEditorAnswer>, 'result' | 'findWayOut'> & { isGuarded(): boolean }
}

function tellHost(answer: ContentEditorAnswer | undefined): void {
  if (answer === undefined) return postToContainer({ message: 'contenteditorcancel' })
  const content = typeof answer === 'object' && 'content' in answer ? answer.content[0] : undefined
  postToContainer({ message: 'contenteditor', content: toJS(content) ?? null })
}

const refuseOtherScreens = () => {
  const allow = router.transitionService.onBefore({}, () => false)
  return () => allow()
}
