/*
 * Checks the text plugins and the commands around them on real editor states, mostly without a
 * view. open builds an editor from a string with "|" for the caret and returns small tools to
 * select, type, delete and read; read turns the stored content back into a string, so that a case
 * can be compared at a glance. Expectations go through contentOf, and so cover what is saved too.
 * Only the cases that paste mount the editor on a page, because they need DOM events.
 */
import { TextSelection } from 'prosemirror-state'
import { afterEach, expect, test } from 'vitest'
import type { RichTextContent } from '~/platform/texts/rich-text'
import { undoEditorState } from '../block-commands'
import { createEditorHost } from '../editor-host'
import { contentOf } from '../stored-text'
import { findActiveMentionTrigger } from './active-trigger'
import { addInlineEmbed } from './add-inline-embed'
import { colorNow, pickColor, toggleBlockType, toggleStyle } from './formats'
import { linkEntityUtils, readLinkAddress, selectLink, writeLink } from './link-entities'
import { findPastedLink } from './linkify-plugin'
import { insertMention } from './mentions'
import { createTextPlugins } from './text-plugins'

/**
 * Replaced by open with the function that unmounts the editor; it does nothing for cases without a
 * page.
 */
let leave = () => {}
// Wrapped in an arrow function so that the value of the moment is called, and not the first, empty
// one.
afterEach(() => leave())

/** "|" is the caret, or both ends of what is selected. A text on the page also has a view. */
function open(text: string | RichTextContent, isOnPage = false) {
  const words = typeof text === 'string' ? text.replaceAll('|', '') : text
  const host = createEditorHost(words, createTextPlugins())
  host.initialize()
  if (isOnPage) leave = host.mount(document.createElement('div'))
  const { getEditorState, setEditorState } = host.access
  // Offsets count from the start of the first line, and the 1 steps over the opening of its block.
  // Each further line adds two places for the border between blocks: in "Gloves\nGoggles", offset
  // 8 is the start of "Goggles".
  const select = (from: number, to = from) => {
    const { doc, tr } = getEditorState()
    setEditorState(getEditorState().apply(tr.setSelection(TextSelection.create(doc, from + 1, to + 1))))
  }
  if (typeof text === 'string' && text.includes('|')) {
    const start = text.indexOf('|')
    // The first "|" is gone from the text by now, so the second stands one place too far right. In
    // "See |the kiln| today" they are at 4 and 13, which selects 4 to 12.
    select(start, text.lastIndexOf('|') === start ? start : text.lastIndexOf('|') - 1)
  }
  return {
    ...host.access,
    select,
    type(typed: string) {
      const { tr } = getEditorState()
      // Without positions, insertText replaces the selection and takes over the marks that hold
      // there, which is what the cases about looks and links depend on.
      setEditorState(getEditorState().apply(tr.insertText(typed)))
    },
    remove(from: number, to: number) {
      setEditorState(getEditorState().apply(getEditorState().tr.delete(from + 1, to + 1)))
    },
    /** "[Hannah](LINK)" for words that stand for something, and a line for each block. */
    read() {
      const { blocks = [], entityMap = {} } = contentOf(getEditorState())
      // Marked from the last range to the first, since the brackets put in would shift the offsets
      // of everything behind them.
      return blocks
        .map(({ text: line, entityRanges = [] }) =>
          entityRanges.toReversed().reduce((marked, { offset, length, key }) => {
            const inside = marked.slice(offset, offset + length)
            return `${marked.slice(0, offset)}[${inside}](${entityMap[key]?.type})${marked.slice(offset + length)}`
          }, line),
        )
        .join('\n')
    },
    looks: () =>
      (contentOf(getEditorState()).blocks?.[0]?.inlineStyleRanges ?? []).map(
        ({ offset, length, style }) => `${style} ${offset}-${offset + length}`,
      ),
  }
}

// The sign counts at the start of a word, also straight after Japanese letters, but not after a
// Latin letter, a digit or a slash. Too many words after it, or a selection instead of a caret,
// end the search.
test.each([
  ['@han|', 'han'],
  ['Ask (@|', ''],
  ['Ask @hannah vo|', 'hannah vo'],
  ['質問@花|', '花'],
  ['Ask @José| tomorrow', 'José'],
  ['maya@pel|', undefined],
  ['2@3|', undefined],
  ['5 @ 3|', undefined],
  ['https://site.example/@maya|', undefined],
  ['@home I have three cats and|', undefined],
  ['@hannah.|', undefined],
  ['|@hannah|', undefined],
])('in "%s", somebody searches for %j', (text, query) => {
  const state = open(text).getEditorState()
  expect(findActiveMentionTrigger(state, { trigger: '@', supportWhitespace: true })?.query).toBe(query)
})

const hannah = { id: 'hannah', resource: { id: 'hannah', name: 'Hannah Vogt', type: 'User' } }

function mention(text: string, trigger = '@') {
  const editor = open(text)
  // The range must exist, so the text given has to end its search word at the caret.
  const range = findActiveMentionTrigger(editor.getEditorState(), { trigger })!
  editor.setEditorState(insertMention(editor.getEditorState(), { trigger, mention: hannah, range }))
  return editor
}

test('a chosen name takes the place of what was typed, in one undo step', () => {
  const atEnd = mention('Ask @han|')
  expect(atEnd.read()).toBe('Ask [@Hannah Vogt](mention) ')
  // Typed right after the name, "now" stays outside the mention, because insertMention stores
  // marks without the entity.
  atEnd.type('now')
  expect(atEnd.read()).toBe('Ask [@Hannah Vogt](mention) now')
  // The first undo takes back "now", the second the name together with its blank.
  atEnd.setEditorState(undoEditorState(undoEditorState(atEnd.getEditorState())!)!)
  expect(atEnd.read()).toBe('Ask @han')

  // Here a comma follows the caret, so no blank is added.
  const inside = mention('#vo|, please', '#')
  expect(inside.read()).toBe('[#Hannah Vogt](#mention), please')
  expect(Object.values(contentOf(inside.getEditorState()).entityMap!)[0]).toEqual({
    type: '#mention',
    mutability: 'SEGMENTED',
    data: { mention: hannah },
  })
})

test.each([
  ['loses its last word with a letter of it', 15, 16, 'Ask [@Hannah](mention)  '],
  ['goes with a letter of its only word', 6, 7, 'Ask  '],
  ['is a name without its sign', 4, 5, 'Ask Hannah Vogt '],
])('a mention %s', (_, from, to, left) => {
  const editor = mention('Ask @han|')
  editor.remove(from, to)
  expect(editor.read()).toBe(left)
  // One undo must bring back the whole mention, although the deletion and its repair were two
  // transactions.
  editor.setEditorState(undoEditorState(editor.getEditorState())!)
  expect(editor.read()).toBe('Ask [@Hannah Vogt](mention) ')
})

test('a mention in which somebody writes becomes plain words, and so do its halves', () => {
  const editor = mention('Ask @han|')
  editor.select(8)
  editor.type('x')
  expect(editor.read()).toBe('Ask @Hanxnah Vogt ')

  const halves = mention('Ask @han|')
  // A raw position, one more than the offset 8 used above. Both halves carry the same id and are
  // found as two pieces, so both lose their mark.
  halves.setEditorState(halves.getEditorState().apply(halves.getEditorState().tr.split(9)))
  expect(halves.read()).toBe('Ask @Han\nnah Vogt ')
})

test('words have one colour, and keep their other looks', () => {
  const editor = open('|Kiln| is hot')
  const pick = (color: Parameters<typeof pickColor>[1]) =>
    editor.setEditorState(pickColor(editor.getEditorState(), color))
  editor.setEditorState(toggleStyle(editor.getEditorState(), 'BOLD'))
  pick('textColor3')
  // A ground colour also replaces a text colour; bold is left alone.
  pick('highlight2')
  expect(editor.looks().toSorted()).toEqual(['BOLD 0-4', 'highlight2 0-4'])
  // Selects "ln is ", of which "ln" already has this colour. Picking it again takes it away there,
  // and "Ki" keeps it.
  editor.select(2, 8)
  pick('highlight2')
  expect(editor.looks().toSorted()).toEqual(['BOLD 0-4', 'highlight2 0-2'])

  // With a mere caret, the colour waits for the next letter: the "s" gets it, along with the bold
  // of the word before.
  editor.select(4)
  pick('textColor1')
  expect(colorNow(editor.getEditorState())).toBe('textColor1')
  editor.type('s')
  expect(editor.looks().toSorted()).toEqual(['BOLD 0-5', 'highlight2 0-2', 'textColor1 4-5'])
})

test('all selected lines change together, but not one that a triple click only touches', () => {
  const editor = open('Gloves\nGoggles\nApron')
  // The selection ends at the very start of "Goggles", as after a triple click on the first line.
  editor.select(0, 8)
  editor.setEditorState(toggleBlockType(editor.getEditorState(), 'unordered-list-item'))
  const types = () => contentOf(editor.getEditorState()).blocks?.map(({ type }) => type)
  expect(types()).toEqual(['unordered-list-item', 'unstyled', 'unstyled'])
  // Now it reaches two letters into "Goggles". "Gloves" is already a list item, so the toggle
  // turns the lines back.
  editor.select(0, 10)
  editor.setEditorState(toggleBlockType(editor.getEditorState(), 'unordered-list-item'))
  expect(types()).toEqual(['unstyled', 'unstyled', 'unstyled'])
})

test('words get a link and lose it again, in parts too', () => {
  const editor = open('See |the kiln| today')
  editor.setEditorState(linkEntityUtils.createLinkAtSelection(editor.getEditorState(), 'https://kiln.example', true))
  expect(editor.read()).toBe('See [the kiln](LINK) today')
  editor.select(6)
  expect(linkEntityUtils.getCurrentEntity(editor.getEditorState())?.data).toEqual({
    url: 'https://kiln.example',
    openInNewTab: true,
  })
  // From the caret inside "the", the selection grows to the whole link, 5 to 13 in positions of
  // the document.
  editor.setEditorState(selectLink(editor.getEditorState()))
  expect(editor.getEditorState().selection).toMatchObject({ from: 5, to: 13 })
  // Covers "the" alone, so the link stays on " kiln", blank included.
  editor.select(4, 7)
  editor.setEditorState(linkEntityUtils.removeLinkAtSelection(editor.getEditorState()))
  expect(editor.read()).toBe('See the[ kiln](LINK) today')

  const empty = open('See|')
  // With nothing selected, the address as typed becomes the words, and the "!" that follows stays
  // outside the link.
  empty.setEditorState(writeLink(empty.getEditorState(), 'kiln.example', 'https://kiln.example', true))
  empty.type('!')
  expect(empty.read()).toBe('See [kiln.example](LINK)!')
})

// A bare domain gets https and an e-mail address gets mailto, with blanks around it trimmed. Other
// schemes are kept or refused one by one, and undefined is what makes the form show its error.
test.each([
  ['pellandry.example', 'https://pellandry.example'],
  [' maya@pellandry.example ', 'mailto:maya@pellandry.example'],
  ['tel:+49170', 'tel:+49170'],
  ['#!/browse/content/1', '#!/browse/content/1'],
  ['javascript:alert(1)', undefined],
  ['data:text/html,x', undefined],
  ['not an address', undefined],
  ['', undefined],
])('"%s" leads to %j', (typed, address) => expect(readLinkAddress(typed)).toBe(address))

function paste(editor: ReturnType<typeof open>, text: string) {
  // Answers for plain text alone, so the paste goes the way of words and not of HTML or files.
  const clipboardData = { files: [], getData: (format: string) => (format === 'text/plain' ? text : '') }
  const event = Object.assign(new Event('paste', { bubbles: true, cancelable: true }), { clipboardData })
  // Needs the view, so the editor must have been opened with isOnPage.
  editor.getEditorRef()!.dom.dispatchEvent(event)
  return findPastedLink(editor.getEditorState())
}

test('the only address of a pasted text is offered until somebody writes on, and only once', () => {
  const editor = open('Look: |', true)
  expect(paste(editor, 'https://kiln.example/film.mp4')).toEqual({
    url: 'https://kiln.example/film.mp4',
    from: 7,
    to: 36,
  })
  // Moving the caret leaves the document as it is, and the offer stands; the "x" below changes it
  // and ends the offer.
  editor.select(0)
  expect(findPastedLink(editor.getEditorState())).toBeDefined()
  editor.type('x')
  expect(findPastedLink(editor.getEditorState())).toBeUndefined()
  expect(paste(editor, 'https://a.example and https://b.example')).toBeUndefined()

  const words = open('See |the kiln|', true)
  // The address became the link of the selected words and isn't in the text itself, so there is
  // nothing to offer.
  expect(paste(words, 'https://kiln.example')).toBeUndefined()
  expect(words.read()).toBe('See [the kiln](LINK)')
})

// The embed gets a block of its own, and what stood before and after the address keeps its blanks.
// If nothing follows, an empty block does, so that the caret has a line to stand in.
test.each([
  ['https://k.example/a.mp4', 0, '[ ](inlineEmbed)\n'],
  ['Look: https://k.example/a.mp4 and laugh', 6, 'Look: \n[ ](inlineEmbed)\n and laugh'],
])('a page takes the place of its address in "%s", and of nothing else', (text, offset, shown) => {
  const editor = open(text)
  const url = 'https://k.example/a.mp4'
  const from = offset + 1
  editor.setEditorState(addInlineEmbed(editor.getEditorState(), { url, from, to: from + url.length }))
  expect(editor.read()).toBe(shown)
  // The caret is at the start of its block, and a single undo restores the line.
  expect(editor.getEditorState().selection.$from.parentOffset).toBe(0)
  editor.setEditorState(undoEditorState(editor.getEditorState())!)
  expect(editor.read()).toBe(text)
})
