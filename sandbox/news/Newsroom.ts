import { hashText, noise } from '../world/noise.ts';
import type { World } from '../world/World.ts';
import type { Article, Issue } from './Article.ts';
import { describeInFigures, FIGURES } from './inFigures.ts';
import { readArticles } from './readArticles.ts';

const DAY = 86_400_000;
const PACE = DAY / 12;

/**
 * When what came out. About every two hours it is the turn of another article, and after the last one the first
 * comes again. So there is always fresh news, and a restart changes nothing.
 */
export class Newsroom {
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  /** What the articles say now, each once. */
  get issues(): Issue[] {
    // Neighbours in the folder are about the same.
    const articles = [...readArticles()].sort((a, b) => hashText(a.name) - hashText(b.name));
    const latest = Math.floor(this.world.now() / PACE);
    return articles
      .map((_, index) => this.publish(articles[(latest - index) % articles.length]!, latest - index))
      .filter(({ time }) => time <= this.world.now());
  }

  /** Each instrument has a short report every night. */
  reportOn(name: string, day = Math.floor(this.world.now() / DAY)): Issue | undefined {
    const found = this.world.find(name);
    if (!found) return undefined;
    const instrument = found.terms.underlying ?? found;
    return {
      id: `${FIGURES}${instrument.name}-${day}`,
      article: describeInFigures(this.world, instrument),
      time: day * DAY,
    };
  }

  /** Also one that has made way for newer ones. */
  find(id: string): Issue | undefined {
    const [, name = '', turn = ''] = /^(.+)-(\d+)$/.exec(id) ?? [];
    const article = readArticles().find((each) => each.name === name);
    const issue = name.startsWith(FIGURES)
      ? this.reportOn(name.slice(FIGURES.length), Number(turn))
      : article && this.publish(article, Number(turn));
    return issue && issue.time <= this.world.now() ? issue : undefined;
  }

  private publish(article: Article, turn: number): Issue {
    // Not on the stroke of the hour.
    const delay = Math.abs(noise(hashText(article.name), turn)) * PACE;
    return { id: `${article.name}-${turn}`, article, time: Math.floor(turn * PACE + delay) };
  }
}
