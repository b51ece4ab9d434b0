/** Ids become parts of paths in the database. Anybody can write a link, so they are looked at before. */
export const isUsableId = (id: string) => /^[^\p{Cc}.#$[\]/]+$/u.test(id);
