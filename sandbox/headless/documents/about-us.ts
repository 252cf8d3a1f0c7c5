import { InformationPage, link, picture } from './blocks';

/** The operator's own page shows every kind of block. */
export const aboutUs = (origin: string): InformationPage => ({
  bgImage: picture(origin, 'stream-arena.svg'),
  content: [
    {
      kind: 'header',
      header: {
        title: 'Sobre a Korvano',
        image: `${origin}/op/pictures/img/logo-big.svg`,
        imagePosition: 'right',
        plainHtml: '<p>Apostas esportivas claras como um bilhete bem impresso.</p>',
        buttons: [
          link('Criar conta', '#modal-register', 'logged-out'),
          link('Ver os jogos', '/br/ao vivo', 'logged-in'),
        ],
      },
    },
    {
      kind: 'article',
      article: {
        title: 'Quem somos',
        iconName: 'info',
        plainHtml: '<p>Mostramos as odds primeiro e tudo o mais depois. Você sempre vê quanto pode ganhar.</p>',
      },
    },
    {
      kind: 'slider',
      title: 'O que você encontra aqui',
      slides: [
        {
          title: 'Ao vivo',
          iconName: 'live',
          plainHtml: '<p>Centenas de jogos por dia, com placar e estatísticas.</p>',
          buttons: [link('Ao vivo', '/br/ao vivo')],
        },
        { title: 'Cash-out', iconName: 'cashout', plainHtml: '<p>Encerre a aposta antes do apito final.</p>' },
        {
          title: 'E-sports',
          iconName: 'esport',
          plainHtml: '<p>Torneios do mundo todo, com transmissão.</p>',
          buttons: [link('E-sports', '/br/e-sport')],
        },
      ],
    },
    {
      kind: 'grid',
      title: 'Em números',
      alternativeMode: true,
      grid: [
        { title: '16 modalidades', iconName: 'sports', plainHtml: '<p>Do futebol ao tênis de mesa.</p>' },
        { title: '24 horas', iconName: 'chat', plainHtml: '<p>Atendimento em português, todos os dias.</p>' },
        { title: 'Pix', iconName: 'pix', plainHtml: '<p>Depósitos e saques em minutos.</p>' },
      ],
    },
    {
      kind: 'banner',
      banner: {
        title: 'Rodada do Planalto',
        plainHtml: '<p>Combine três jogos e receba 5% a mais nos ganhos.</p>',
        image: picture(origin, 'slide-coupon.svg'),
        buttons: [link('Ver a promoção', '/br/promocoes')],
      },
    },
    { kind: 'video', videoUrl: picture(origin, 'stream-football.svg') },
    {
      kind: 'collapse',
      title: 'Perguntas sobre a empresa',
      collapse: [
        { title: 'Onde fica a Korvano?', plainHtml: '<p>A sede fica em Porto Areia.</p>' },
        { title: 'Como falo com vocês?', plainHtml: '<p>Pelo formulário da página de ajuda.</p>' },
      ],
    },
    {
      kind: 'url-list',
      title: 'Leia também',
      urlList: [
        { label: 'Jogo Responsável', link: '/br/jogo-responsavel' },
        { label: 'Política de Privacidade', link: '/br/politica-de-privacidade' },
        { label: 'Termos e Condições', link: '/br/termos-e-condicoes' },
      ],
    },
    {
      kind: 'plain-html',
      plainHtml: '<p><small>Proibido para menores de 18 anos. Jogue com responsabilidade.</small></p>',
    },
  ],
});
