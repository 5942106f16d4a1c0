// Nothing to do: a browser's zoom scales text and layout alike.
export {}
