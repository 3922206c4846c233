/** What the article's picture shows. */
export type Subject =
  'currencies' | 'metals' | 'energy' | 'harvest' | 'indices' | 'shares' | 'coins' | 'economy' | 'learning';

/** As it was written: the signs in its title and text are read when it is published. */
export type Article = {
  /** The name of its file. */
  name: string;
  title: string;
  author: string;
  subject: Subject;
  tags: readonly string[];
  /** The instruments it is about, the most important first. */
  symbols: readonly string[];
  text: string;
};

/** An article at the moment at which it came out. */
export type Issue = { id: string; article: Article; time: number };
