import type { Organisation } from '../core/data'

export const records: Organisation = {
  aiTerms: {
    versions: [
      {
        type: 'eula',
        version: '2',
        body: `<h3>What it gets to read</h3>
<p>Whatever people hand it: the text that they want shortened, the post that is to be translated, what they ask. It forgets that within thirty days, and nobody learns anything from it.</p>
<h3>What it writes</h3>
<p>It can be wrong. Whoever publishes something answers for it, whoever has written it.</p>
<h3>What it isn’t for</h3>
<ul><li>Deciding about people: who is hired, praised or let go</li><li>Advice on health or law</li></ul>
<p>You accept this for everybody at Pellandry, and can switch AI off at any time.</p>`,
      },
    ],
  },
}
