/** For simple fields beside the text, such as a caption: whatever is pasted arrives as words. */
export function pastePlainText(event: ClipboardEvent, transform: (text: string) => string = (text) => text): void {
  event.preventDefault()
  const text = transform(event.clipboardData?.getData('text/plain') ?? '')
  // The only way to insert something that the field's own undo takes back.
  if (text) document.execCommand('insertText', false, text)
}
