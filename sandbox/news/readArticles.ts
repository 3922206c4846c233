import { readdirSync, readFileSync } from 'node:fs';
import type { Article, Subject } from './Article.ts';

const FOLDER = new URL('./articles/', import.meta.url);

/** A file begins with lines such as "title: Gold at a glance". The text follows after an empty one. */
const read = (file: string): Article => {
  const content = readFileSync(new URL(file, FOLDER), 'utf8');
  const end = content.indexOf('\n\n');
  const { title, author, subject, tags, symbols } = Object.fromEntries(
    content
      .slice(0, end)
      .split('\n')
      .map((line) => [line.slice(0, line.indexOf(':')), line.slice(line.indexOf(':') + 1).trim()]),
  );
  return {
    name: file.replace('.md', ''),
    title: title!,
    author: author!,
    subject: subject as Subject,
    tags: tags!.split(', '),
    symbols: symbols!.split(' '),
    text: content.slice(end).trim(),
  };
};

let articles: readonly Article[] | undefined;

/** All articles, read when somebody first asks for news. */
export const readArticles = (): readonly Article[] => {
  articles ??= readdirSync(FOLDER)
    .filter((file) => file.endsWith('.md'))
    .map(read);
  return articles;
};
