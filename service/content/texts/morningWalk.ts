import type { ShowText } from './showText';

export const morningWalk: ShowText = {
  speakers: ['森田ゆき', '佐藤さん'],
  language: 'Japanese',
  lines: `
おはようございます。「朝の散歩」の森田ゆきです。今日のテーマは「{title}」。まだ暗いうちに家を出ました。
おはようございます。こんなに早く来る人は、釣り人か、眠れない人か、どちらかですよ。
今日は、耳をすませに来ました。佐藤さんは毎朝ここにいらっしゃるんですか。
もう五十年になります。船に乗る前に、まず音を聞くんです。目で見るのは、そのあとです。
どんな音を聞いているんでしょう。
石の音です。波が引くとき、小石が転がるでしょう。あの音が長い日は、沖が荒れています。
本当ですね。からからと、ずっと遠くまで続いています。
今日は少し長い。だから、昼までに帰ります。
匂いでも天気がわかると伺いました。
海藻の匂いが強い朝は、午後から雨です。理屈は知りません。でも、祖父もそう言っていました。
空が少しずつ明るくなってきました。水平線に細い線が一本見えます。
あの線がにじんでいたら、風が来ます。くっきりしていたら、洗濯日和です。
今日はくっきりしていますね。
では、洗濯をしてから海に出ましょう。妻が喜びます。
最後に、この浜でいちばん好きな音を教えてください。
音が止まる瞬間です。潮が変わるとき、ほんの少しだけ、海が黙るんですよ。
聞こえました。いえ、聞こえなくなりました。
それが、海の音です。
今日の散歩はここまでです。よい一日をお過ごしください。
`,
  english: `
Good morning. This is Yuki Morita with “Morning Walk”. Today’s subject is “{title}”. I left home while it was still dark.
Good morning. People who come this early are either anglers or cannot sleep.
Today I have come to listen. Mr Sato, are you here every morning?
For fifty years now. Before I board the boat I listen. Looking comes afterwards.
What is it that you listen to?
The stones. When a wave draws back, the pebbles roll. If that sound is long, it is rough out at sea.
You’re right. It rattles on and on, far into the distance.
Today it is a little long. So I’ll be back by noon.
I was told that you can smell the weather, too.
If the seaweed smells strong in the morning, it will rain in the afternoon. I don’t know why, but my grandfather said so, too.
The sky is slowly getting lighter. I can see one thin line on the horizon.
If that line is blurred, wind is coming. If it is sharp, it is a day for the laundry.
Today it is sharp.
Then I will do the laundry before I go out. My wife will be pleased.
One last question. Which sound on this beach do you like best?
The moment when it stops. When the tide turns, the sea falls silent, only for a little while.
I heard it. No, I stopped hearing it.
That is the sound of the sea.
This is the end of today’s walk. Have a good day.
`,
  chapters: ['石の音', '匂いと水平線', '海が黙るとき'],
  takeaways: ['引く波の石の音が長い日は、沖が荒れています。', '水平線がくっきりした朝は、洗濯日和です。'],
};
