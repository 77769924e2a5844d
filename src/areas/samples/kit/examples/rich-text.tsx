/*
 * Shows formatted text being read and being written. The viewer gets ready-made sample articles,
 * one of them with mentions that goes through a placed screen. Two small components below hold the
 * state of the editing fields, and a snippet frame shows a whole page with its own styles and
 * script.
 */
import { useState } from 'react'
import { BrowseWebSnippetFrame } from '~/kit/media/web-snippet-frame'
import { HtmlField } from '~/kit/rich-text/html-field'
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
      <State name="To write markup in; the table can only be removed" wide>
        <Notice />
      </State>
      <State name="A written page" wide>
        <BrowseWebSnippetFrame title="Opening hours" snippet={openingHours} style={{ width: '100%', height: 120 }} />
      </State>
      <State name="Written to do harm" wide>
        <RichTextViewer content={hostileArticle} headingLevel={3} />
      </State>
    </StateGrid>
  )
}

function Comment() {
  // The field is controlled: it gets content and hands the next content back through setContent.
  // The start value comes from writeLines, called once, so it has the form the rich text helpers
  // produce.
  const [content, setContent] = useState(() => writeLines(''))
  return <RichTextField content={content} onChange={setContent} placeholder="What do you think?" />
}

/**
 * Mixes a link, a table and a list, so that the markup field meets more than plain paragraphs.
 */
const notice = `
  <p>The kiln is <strong>hot</strong> until Friday. Ask <a href="https://pellandry.example/kiln">the kiln team</a>.</p>
  <table><tr><td>Monday</td><td>1,220 °C</td></tr></table>
  <ul><li>Gloves</li><li>Goggles</li></ul>`

function Notice() {
  // HTML and text travel as one value, and a change replaces both together.
  const [value, setValue] = useState({ html: notice, text: '' })
  return <HtmlField label="Notice" value={value} onChange={setValue} />
}

/**
 * The script stands after the paragraph, since it looks that up by its id as soon as it runs.
 * Where scripts run, the frame reads "Open from nine to five, every day"; without them the last
 * two words are absent.
 */
const openingHours = `
  <body style="margin: 40px; font: 16px sans-serif; background: #fdeee8">
    <p id="hours">Open from nine to five</p>
    <script>document.getElementById('hours').append(', every day')</script>
  </body>`
