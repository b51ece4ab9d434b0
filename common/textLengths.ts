/** How many characters people may write at most: the database takes no longer texts. */
export const MAX_TEXTINPUTLENGTH_TEAMNAMES = 50;
/** Also of comments and requests */
export const MAX_TEXTINPUTLENGTH_MESSAGES = 10_000;
