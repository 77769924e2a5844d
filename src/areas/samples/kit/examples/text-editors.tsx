/*
 * Shows the editors for comments, posts and pages, and beneath them a viewer with the page's text.
 * The page editor reports its state through showLater, which waits for a pause in typing before
 * storing it. The viewer then renders that state's content; until the first change is stored it
 * shows the sample article the editor starts with.
 */
import type { EditorState } from 'prosemirror-state'
import { useRef, useState } from 'react'
import { createTextFileSender } from '~/data/uploads/text-files'
import { FullEditor } from '~/kit/rich-text/editor/full-editor'
import { LiteEditor, LiteLargeEditor } from '~/kit/rich-text/editor/lite-editor'
import { contentOf } from '~/kit/rich-text/editor/stored-text'
import { RichTextViewer } from '~/kit/rich-text/viewer'
import { createAskAIPlugin } from '~/parts/ai/ask-ai-plugin'
import { MentionSuggestions, TagSuggestions } from '~/parts/mentions/text-suggestions'
import { useViewerParts } from '~/parts/mentions/viewer-parts'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import type { KitExample } from '../kit-example'
import { article } from '../sample-articles'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'People and media', title: 'Writing formatted text', Example: TextEditors }

function TextEditors() {
  const [written, setWritten] = useState<EditorState>()
  // A ref, because the timer's id must survive renders without causing one. The initial 0 belongs
  // to no timer, and clearing it does nothing.
  const pause = useRef(0)
  // Whoever writes doesn't wait for what readers see.
  const showLater = (state: EditorState) => {
    // Each change cancels the pending update. With changes at 0, 200 and 300 ms, the viewer is
    // updated once, at about 700 ms, with the third state.
    clearTimeout(pause.current)
    // The third argument is what the timer passes to setWritten, so no closure is needed.
    pause.current = window.setTimeout(setWritten, 400, state)
  }
  return (
    <StateGrid>
      <State name="For comments" wide>
        <LiteEditor placeholder="What do you think?" hasMentions>
          <MentionSuggestions />
        </LiteEditor>
      </State>
      <State name="For posts" wide>
        <LiteLargeEditor placeholder="What’s new?" hasMentions>
          <MentionSuggestions />
          <TagSuggestions />
        </LiteLargeEditor>
      </State>
      <State name="For pages, with all objects" wide>
        <PlacedScreen Screen={PageText} properties={{ onChange: showLater }} />
      </State>
      <State name="What readers see of it" wide>
        <RichTextViewer content={written ? contentOf(written) : article} isArticle headingLevel={3} />
      </State>
    </StateGrid>
  )
}

function PageText({ onChange }: { onChange(state: EditorState): void }) {
  // The function is passed, not called: React runs it once per mount, and the editor keeps the
  // same sender from render to render.
  const [sendFile] = useState(createTextFileSender)
  // The plugin yields component types, so it has to be created once. New types at each render
  // would make React unmount the button and its container and lose their state.
  const [{ AskAIToolbarButton, AskAIContainer }] = useState(createAskAIPlugin)
  return (
    <FullEditor
      ariaLabel="Article"
      content={article}
      viewer={useViewerParts()}
      onChange={onChange}
      sendFile={sendFile}
      suggestions={<MentionSuggestions />}
      AskAIButton={AskAIToolbarButton}
    >
      <AskAIContainer />
    </FullEditor>
  )
}
