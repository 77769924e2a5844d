import { useState } from 'react'
import { createTextFileSender } from '~/data/uploads/text-files'
import { FullEditor } from '~/kit/rich-text/editor/full-editor'
import { LiteEditor, LiteLargeEditor } from '~/kit/rich-text/editor/lite-editor'
import { contentOf } from '~/kit/rich-text/editor/stored-text'
import { RichTextViewer } from '~/kit/rich-text/viewer'
import { createAskAIPlugin } from '~/parts/ai/ask-ai-plugin'
import { MentionSuggestions, TagSuggestions } from '~/parts/mentions/text-suggestions'
import { useViewerParts } from '~/parts/mentions/viewer-parts'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import type { RichTextContent } from '~/platform/texts/rich-text'
import type { KitExample } from '../kit-example'
import { article } from '../sample-articles'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'People and media', title: 'Writing formatted text', Example: TextEditors }

function TextEditors() {
  const [content, setContent] = useState<RichTextContent>(article)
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
        <PlacedScreen Screen={PageText} properties={{ onChange: setContent }} />
      </State>
      <State name="What readers see of it" wide>
        <RichTextViewer content={content} isArticle headingLevel={3} />
      </State>
    </StateGrid>
  )
}

function PageText({ onChange }: { onChange(content: RichTextContent): void }) {
  const [sendFile] = useState(createTextFileSender)
  const [{ AskAIToolbarButton, AskAIContainer }] = useState(createAskAIPlugin)
  return (
    <FullEditor
      ariaLabel="Article"
      content={article}
      viewer={useViewerParts()}
      onChange={(state) => onChange(contentOf(state))}
      sendFile={sendFile}
      suggestions={<MentionSuggestions />}
      AskAIButton={AskAIToolbarButton}
    >
      <AskAIContainer />
    </FullEditor>
  )
}
