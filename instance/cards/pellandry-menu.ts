import type { CardModel } from '~/data/cards/card'

/** What the canteen has written on its chalk board. */
export const lunchMenu: CardModel = {
  inputs: [
    { name: 'headline', type: 'richtext', value: { text: 'Noodle week', html: '<p>Noodle week</p>' } },
    {
      name: 'hours',
      type: 'textstyle',
      value: 'From eleven until half past one',
      style: { fontFamily: 'Georgia', fontfamily: 'Georgia', fontStyle: 'italic' },
    },
    {
      name: 'dishes',
      type: 'celldata',
      value: [
        { dish: 'Two-day broth', note: 'with egg, or without', price: '5.40' },
        { dish: 'Cold sesame noodles', note: 'vegan', price: '4.90' },
        { dish: 'Noodles from the wok', note: 'ask for it mild', price: '6.20' },
        { dish: 'Dumplings, six', note: 'mushroom or pork', price: '4.50' },
        { dish: 'Lemon cake', price: '2.40' },
      ],
    },
    { name: 'showPrices', type: 'dropdown', value: true },
    { name: 'currency', type: 'textbox', value: '€ ' },
    { name: 'board', type: 'colorpicker', value: '#22332eff' },
    { name: 'chalk', type: 'colorpicker', value: '#f5f1e6ff' },
  ],
}
