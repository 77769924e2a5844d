import { useState } from 'react'
import { RichTextField } from '~/kit/rich-text/rich-text-field'
import { RichTextViewer } from '~/kit/rich-text/viewer'
import { RichTextWithMentions } from '~/parts/mentions/rich-text-with-mentions'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { writeLines } from '~/platform/texts/rich-text'
import type { KitExample } from '../kit-example'
import { arabicArticle, article, hostileArticle, mentioning } from '../sample-articles'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'People and media', title: 'Formatted text', Example: FormattedTexts }

function FormattedTexts() {
  return (
    <StateGrid>
      <State name="An article with everything" wide>
        <RichTextViewer content={article} isArticle headingLevel={3} />
      </State>
      <State name="From right to left" wide>
        <RichTextViewer content={arabicArticle} isArticle headingLevel={3} />
      </State>
      <State name="Mentions: rest the mouse on them" wide>
        <PlacedScreen Screen={RichTextWithMentions} properties={{ content: mentioning }} />
      </State>
      <State name="To write in" wide>
        <Comment />
      </State>
      <State name="Written to do harm" wide>
        <RichTextViewer content={hostileArticle} headingLevel={3} />
      </State>
    </StateGrid>
  )
}

function Comment() {
  const [content, setContent] = useState(() => writeLines(''))
  return <RichTextField content={content} onChange={setContent} placeholder="What do you think?" />
}
