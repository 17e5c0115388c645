/*
 * Holds the moves of heroes as text: Common has those that do not depend on the weapon, and Of has
 * a stance and three attacks for each kind of weapon. A move is a header with its name and
 * seconds, followed by tracks that are parted by semicolons or line breaks; a blank line parts the
 * moves. Weight and Arc compute the tracks that accompany a blow from its time, and their text is
 * spliced into the attacks once, when the class is initialised. The compiler sees only strings, so
 * a misspelt track or a wrong time does not show when building.
 */
namespace Quellmoor.Characters;

/// <summary>
/// How heroes move; the notation is described at <see cref="Rig"/>. "near" and "far" stand for what the two hands hold,
/// "lying" for how far the hips sink until the body lies on the ground.
/// The lengths are rules of the game: an attack's length is its cooldown.
/// </summary>
public static class HeroMoves
{
    /// <summary>
    /// Moves without "once" repeat, so their keyed numbers end on the value they start with, or the
    /// body would jump; "dead" is a "once" move and stays down. The last keys stand at the move's
    /// length, so a new length means moving the keys as well. In dash the far foot does what the
    /// near one does half a cycle, .32, later: the near key 0,34 at .36 comes at .68, which wraps
    /// round to .04. No name here occurs in Of as well.
    /// </summary>
    public const string Common = """
        idle 1.6
        hips.y 0~-2.5; torso.r 0~-1.5@.1; head.r 0~2@.2; arm_n.r 0~4@.15; fore_n.r 0~3@.2; arm_f.r 0~-5@.1; skirt.sx 1~1.02@.1
        face= 0:face 1.3:blink 1.42:face

        wait 3.2
        hips.x 0:0 .5:4 1.4:4 1.9:-4 2.8:-4 3.2:0; hips.y 0~-2.5*2; torso.r 0:0 .5:-2 1.4:-2 1.9:2 2.8:2 3.2:0;
        head.r 0:0 .5:-5 1.4:-5 1.9:7 2.8:7 3.2:0
        arm_f.r 0:0 .5:-20 1.4:-20 1.9:0 3.2:0; arm_n.r 0~4*2
        face= 0:face .7:blink .82:face 1.2:blink 1.32:face 2.1:happy 2.8:face

        run .56
        hips.y -9~7@.45*2; torso.r -13~-18@0*2; head.r 10~15@.1*2; leg_n.step 35,26; leg_f.step 35,26@.5
        arm_n.r 34~-34; fore_n.r 0~34; arm_f.r -70~24; fore_f.r -4~44; skirt.r -8~5@.1; skirt.sx 1.1~1.02@0*2; skirt.sy .96~1.04@.5*2

        dash .64 @640
        root.y 6~24@.2*2; hips.y 0:-6 .64:-6; hips.r -12~-15@0*2; torso.r -12~-16@0*2; head.r 24~29@.1*2
        leg_n.foot 0:0,0 .1:-36,8 .22:-46,30 .36:0,34 .5:46,22 .64:0,0
        leg_f.foot 0:-14,34 .04:0,34 .18:46,22 .32:0,0 .42:-36,8 .54:-46,30 .64:-14,34
        arm_n.r 46~58@0*2; fore_n.r -4~6*2; arm_f.r 8~20@.2*2; fore_f.r 20~30*2; skirt.r -10~-2@.1*2; skirt.sx 1.14~1.06@0*2

        walk1 1.4
        hips.y -2~3@.45*2; torso.r -2~-4@0*2; head.r 2~4@.1*2; leg_n.step 18,10; leg_f.step 18,10@.5
        arm_n.r 12~-12; fore_n.r 0~12; arm_f.r -22~6; fore_f.r -2~14; skirt.r -3~2@.1
        face= 0:face .7:blink .82:face

        buff0 .9 once
        hips.y 0:0 .2:-8 .42:4 .7:4 .9:0; torso.r 0:0 .2:-8 .42:5 .7:5 .9:0; head.r 0:0 .2:-8 .42:8 .7:8 .9:0
        arm_n.aim 0:rest .2:-10 .42:-128 .7:-132 .9:rest; fore_n.aim 0:rest .2:20 .42:-158 .7:-160 .9:rest;
        near.aim 0:rest .42:8 .7:6 .9:rest
        arm_f.aim 0:rest .2:30 .42:128 .7:132 .9:rest; fore_f.aim 0:rest .2:40 .42:158 .7:160 .9:rest; far.aim 0:rest .42:-10 .7:-10 .9:rest
        face= 0:blink .4:happy .8:face

        awake 1 once
        hips.y 0:0 .25:-15 .5:-16 .6:5 .8:4 1:0; root.y 0:0 .52:0 .64:20 .8:0; torso.r 0:0 .25:-18 .5:-20 .6:8 .8:6 1:0;
        head.r 0:0 .25:-14 .5:-16 .6:12 1:0
        arm_n.aim 0:rest .25:20 .5:24 .6:-96 .8:-92 1:rest; fore_n.aim 0:rest .25:40 .5:44 .6:-118 .8:-112 1:rest;
        near.aim 0:rest .25:20 .5:14 .6:58 .8:54 1:rest; arm_f.aim 0:rest .25:10 .5:8 .6:118 .8:112 1:rest;
        fore_f.aim 0:rest .25:50 .6:130 .8:126 1:rest
        face= 0:blink .52:angry .9:face

        appear .7 once
        root.y 0:180 .25:0; root.sy 0:1.12 .25:1.08 .33:.82 .48:1.05 .6:1; root.sx 0:.92 .25:.95 .33:1.12 .48:.97 .6:1; all.a 0:0 .06:1
        arm_f.r 0:60 .25:50 .5:0; arm_n.r 0:-40 .25:-30 .5:0; leg_n.foot 0:-8,12 .24:0,0; leg_f.foot 0:2,4 .24:0,0

        dead .9 once
        ground.x 0:0 .46:-58; ground.sx 0:1 .46:2.4; ground.sy 0:1 .46:1.6
        hips.r 0:0 .12:10 .46:86 .55:80 .64:86; hips.x 0:0 .12:-8 .46:-22; hips.y 0:0 .12:8 .26:4 .46:lying .55:-14 .64:lying;
        head.r 0:0 .15:-14 .46:6; torso.r 0:0 .46:-4
        arm_n.r 0:0 .2:70 .46:-20; fore_n.r 0:0 .46:-20; near.aim 0:rest .46:92; arm_f.r 0:0 .2:50 .46:60; leg_n.r 0:0 .2:34 .46:10;
        shin_n.r 0:0 .2:-30 .46:-6; leg_f.r 0:0 .2:44 .46:26; shin_f.r 0:0 .2:-30 .46:-48
        cape.r 0:0 .25:24 .46:2; hair_back.r 0:0 .3:14 .46:2; hair_0.r 0:0 .25:30 .46:6; hair_1.r 0:0 .25:24 .46:6;
        hair_tail.r 0:0 .25:30 .46:14; tail.r 0:0 .46:20
        face= 0:hurt .66:blink

        victory 1.2
        root.y 0:0 .14:0 .32:36 .52:0 1.2:0; root.sy 0:1 .14:.9 .32:1.05 .52:1 .58:.93 .7:1 1.2:1
        arm_n.aim 0:-132 .14:-110 .32:-150 .6:-136 1.2:-132; fore_n.aim 0:-160 .32:-172 .6:-160 1.2:-160; near.aim 0:6 .32:-4 .6:8 1.2:6;
        arm_f.aim 0:60 .14:40 .32:120 .6:70 1.2:60
        leg_n.foot 0:0,0 .16:0,0 .32:-8,10 .5:0,0; leg_f.foot 0:0,0 .16:0,0 .32:6,6 .5:0,0
        face= 0:happy

        lost 3
        hips.y -15~-18@.1; torso.r -17~-20@.15; head.r -15~-19@.2; arm_n.aim 0:-6 1.5:-2 3:-6; fore_n.aim 0:10 1.5:14 3:10; near.aim 0:-118 1.5:-114 3:-118
        arm_f.aim 0:12 1.5:16 3:12; fore_f.aim 0:22 1.5:26 3:22
        face= 0:hurt 1.7:blink 2.6:hurt

        idle1 2
        root.y 0:0 .18:0 .36:36 .54:0 .7:0 .86:20 1.02:0 2:0
        root.sy 0:1 .17:.91 .35:1.05 .54:1 .6:.93 .72:1 .86:1.03 1.02:1 1.08:.95 1.2:1 2:1; head.r 0:0 .18:-6 .36:9 .6:5 1.5:6 1.85:0 2:0
        arm_n.aim 0:rest .18:-30 .36:-128 .54:-120 .86:-130 1.1:-122 1.5:-124 1.85:rest 2:rest
        fore_n.aim 0:rest .18:10 .36:-158 .54:-150 .86:-160 1.1:-152 1.5:-154 1.85:rest 2:rest; near.aim 0:rest .36:8 1.5:6 1.85:rest 2:rest
        arm_f.aim 0:rest .18:40 .36:130 .54:118 .86:132 1.1:120 1.5:122 1.85:rest 2:rest
        fore_f.aim 0:rest .18:50 .36:160 .54:148 .86:162 1.1:150 1.5:152 1.85:rest 2:rest; far.aim 0:rest .36:-10 1.5:-8 1.85:rest 2:rest
        leg_n.foot 0:0,0 .18:0,0 .36:-8,10 .54:0,0 .7:0,0 .86:-4,5 1.02:0,0 2:0,0
        leg_f.foot 0:0,0 .18:0,0 .36:6,6 .54:0,0 .7:0,0 .86:3,3 1.02:0,0 2:0,0
        face= 0:happy 1.7:face
        """;

    /// <summary>
    /// Keyed by the kinds that Hero.Weapon lists. The time given to Weight and Arc must be that of
    /// the blow in the other tracks: Arc(.26f) shows the slash from .23 to .43, within a move of
    /// .6. Weight writes root.sx and root.sy, so the last attacks of mace and dagger, which key
    /// these themselves, call only Arc; otherwise the tracks would stand there twice. With the bow,
    /// weapon_1 vanishes at the moment weapon_0 changes back from "drawn", .37 in the first attack,
    /// so shift both together.
    /// </summary>
    public static readonly Dictionary<string, string> Of = new()
    {
        ["sword"] = $"""
            idle0 2.4
            hips.y 0~-2.5; head.r 2~5@.2; arm_n.aim 0:-52 1.2:-48 2.4:-52; fore_n.aim 0:-30 1.2:-26 2.4:-30; near.aim 0:14 1.2:17 2.4:14
            face= 0:face 1.8:blink 1.92:face

            attack0 .6 once
            hips.x 0:0 .16:-16 .26:30 .42:28 .6:0; hips.y 0:0 .16:-4 .26:-10 .42:-9 .6:0; torso.r 0:0 .16:24 .26:-29 .42:-25 .6:0
            head.r 0:0 .2:-14 .26:8 .33:24 .46:20 .6:0; arm_n.aim 0:rest .16:-112 .26:62 .42:50 .6:rest
            fore_n.aim 0:rest .16:-134 .26:80 .42:60 .6:rest; near.aim 0:rest .16:96 .26:-112 .42:-130 .6:rest
            arm_f.aim 0:rest .16:80 .26:-34 .42:-26 .6:rest; leg_f.foot 0:0,0 .15:-4,0 .21:16,12 .27:34,0 .44:34,0 .52:14,6 .6:0,0
            {Weight(.26f)}; {Arc(.26f)}; face= 0:angry .52:face

            attack1 .6 once
            hips.x 0:0 .18:-18 .27:40 .42:38 .6:0; hips.y 0:0 .18:-7 .27:-12 .42:-11 .6:0; torso.r 0:0 .18:18 .27:-26 .42:-23 .6:0
            head.r 0:0 .22:-8 .27:8 .34:20 .46:18 .6:0; arm_n.aim 0:rest .18:-74 .27:88 .42:86 .6:rest
            fore_n.aim 0:rest .18:40 .27:92 .42:90 .6:rest; near.aim 0:rest .18:-80 .27:-92 .42:-92 .6:rest
            near.sy 0:1 .21:.9 .26:1.34 .32:1; arm_f.aim 0:rest .18:66 .27:-66 .42:-58 .6:rest
            leg_f.foot 0:0,0 .17:-4,0 .22:18,12 .28:44,0 .44:44,0 .52:18,6 .6:0,0; {Weight(.27f)}
            face= 0:angry .52:face

            attack2 .85 once
            root.x 0:0 .2:-14 .42:42 .62:42 .85:0; root.y 0:0 .18:0 .31:62 .42:0; hips.y 0:0 .18:-16 .3:0 .42:-17 .6:-11 .85:0
            torso.r 0:0 .18:-16 .31:28 .42:-34 .6:-28 .85:0; head.r 0:0 .24:10 .34:-18 .42:10 .49:28 .64:22 .85:0
            arm_n.aim 0:rest .18:-40 .31:166 .42:46 .6:42 .85:rest; fore_n.aim 0:rest .18:-20 .31:196 .42:64 .6:56 .85:rest
            near.aim 0:rest .18:60 .31:80 .42:-126 .6:-132 .85:rest; arm_f.aim 0:rest .31:150 .42:-44 .6:-36 .85:rest
            leg_n.foot 0:0,0 .2:0,0 .31:-20,14 .42:-18,0 .64:-18,0 .74:-8,5 .85:0,0
            leg_f.foot 0:0,0 .2:0,0 .31:14,22 .42:24,0 .64:24,0 .74:10,5 .85:0,0; {Weight(.42f)}; {Arc(.42f)}; face= 0:angry .76:face
            """,
        ["mace"] = $"""
            idle0 2.4
            hips.y 0~-2.5; head.r 2~5@.2; arm_n.aim 0:-50 1.2:-46 2.4:-50; fore_n.aim 0:-26 1.2:-22 2.4:-26; near.aim 0:15 1.2:18 2.4:15
            face= 0:face 1.8:blink 1.92:face

            attack0 .75 once
            hips.x 0:0 .24:-14 .35:24 .52:22 .75:0; hips.y 0:0 .24:4 .35:-16 .52:-13 .75:0; torso.r 0:0 .24:26 .35:-35 .52:-30 .75:0
            head.r 0:0 .28:-16 .35:12 .42:29 .56:24 .75:0; arm_n.aim 0:rest .24:220 .35:44 .52:42 .75:rest
            fore_n.aim 0:rest .24:236 .35:62 .52:58 .75:rest; near.aim 0:rest .24:64 .35:-124 .52:-130 .75:rest
            arm_f.aim 0:rest .24:138 .35:-36 .52:-28 .75:rest; leg_f.foot 0:0,0 .22:0,0 .29:16,14 .35:30,0 .55:30,0 .65:12,6 .75:0,0
            {Weight(.35f)}; {Arc(.35f)}; face= 0:angry .64:face

            attack1 .7 once
            hips.x 0:0 .18:-14 .28:28 .42:38 .52:36 .7:0; hips.y 0:0 .18:-5 .28:-8 .42:-12 .52:-10 .7:0
            torso.r 0:0 .18:18 .28:-10 .34:8 .42:-34 .54:-28 .7:0; head.r 0:0 .24:-8 .36:0 .42:12 .49:26 .58:20 .7:0
            arm_f.aim 0:rest .18:10 .28:92 .36:92 .5:-14 .7:rest; fore_f.aim 0:rest .18:80 .28:92 .36:92 .5:30 .7:rest
            far.aim 0:rest .28:-2 .5:-2 .7:rest
            arm_n.aim 0:rest .28:-96 .34:-104 .42:78 .54:70 .7:rest; fore_n.aim 0:rest .28:-110 .34:-118 .42:88 .54:78 .7:rest
            near.aim 0:rest .28:88 .34:94 .42:-100 .54:-112 .7:rest; leg_f.foot 0:0,0 .17:-2,0 .23:16,12 .29:36,0 .54:36,0 .62:16,6 .7:0,0
            {Weight(.42f)}; {Arc(.42f)}; face= 0:angry .62:face

            attack2 .9 once
            root.x 0:0 .22:-14 .46:38 .68:38 .9:0; root.y 0:0 .2:0 .35:84 .46:0; root.sy 0:1 .2:1 .34:1.06 .44:1.04 .48:.82 .56:1.06 .66:1
            root.sx 0:1 .2:1 .34:.96 .44:.97 .48:1.14 .56:.96 .66:1; hips.y 0:0 .2:-18 .34:0 .46:-18 .66:-13 .9:0
            torso.r 0:0 .2:-18 .35:30 .46:-37 .66:-30 .9:0; head.r 0:0 .26:12 .38:-18 .46:12 .53:31 .7:25 .9:0
            arm_n.aim 0:rest .2:-40 .35:168 .46:40 .66:38 .9:rest; fore_n.aim 0:rest .35:200 .46:58 .66:54 .9:rest
            near.aim 0:rest .2:60 .35:86 .46:-130 .66:-134 .9:rest; arm_f.aim 0:rest .35:158 .46:-44 .66:-36 .9:rest
            leg_n.foot 0:0,0 .22:0,0 .35:-20,16 .46:-18,0 .7:-18,0 .8:-8,5 .9:0,0
            leg_f.foot 0:0,0 .22:0,0 .35:14,24 .46:24,0 .7:24,0 .8:10,5 .9:0,0; {Arc(.46f)}; face= 0:angry .8:face
            """,
        ["dagger"] = $"""
            idle0 2.4
            hips.y 0~-2.5; head.r 2~5@.2; arm_n.aim 0:-66 1.2:-62 2.4:-66; fore_n.aim 0:-152 1.2:-148 2.4:-152; near.aim 0:12 1.2:16 2.4:12
            face= 0:face 1.8:blink 1.92:face

            attack0 .5 once
            hips.x 0:0 .08:-14 .16:28 .27:36 .37:34 .5:0; hips.y 0:0 .08:-4 .16:-11 .37:-10 .5:0
            torso.r 0:0 .08:18 .16:-32 .22:-4 .27:-26 .37:-20 .5:0; head.r 0:0 .12:-6 .16:10 .22:22 .33:16 .5:0
            arm_n.aim 0:rest .08:-70 .16:86 .27:-40 .5:rest; fore_n.aim 0:rest .08:20 .16:92 .27:30 .5:rest
            near.aim 0:rest .08:-40 .16:-94 .27:-70 .5:rest; near.sy 0:1 .11:.9 .16:1.5 .21:1
            arm_f.aim 0:rest .16:-20 .27:92 .37:90 .5:rest; fore_f.aim 0:rest .16:60 .27:94 .37:92 .5:rest
            far.aim 0:rest .16:-50 .27:-94 .37:-94 .5:rest; far.sy 0:1 .22:.9 .27:1.5 .33:1
            leg_f.foot 0:0,0 .07:-4,0 .12:20,10 .17:42,0 .38:42,0 .44:18,6 .5:0,0; {Weight(.16f)}
            face= 0:angry .42:face

            attack1 .6 once
            hips.x 0:0 .16:-14 .26:28 .42:30 .6:0; hips.y 0:0 .16:3 .26:-12 .42:-11 .6:0; torso.r 0:0 .16:24 .26:-31 .42:-27 .6:0
            head.r 0:0 .2:-12 .26:10 .33:26 .46:22 .6:0; arm_n.aim 0:rest .16:220 .26:34 .42:22 .6:rest
            fore_n.aim 0:rest .16:238 .26:60 .42:36 .6:rest; near.aim 0:rest .16:72 .26:-128 .42:-140 .6:rest
            arm_f.aim 0:rest .18:112 .3:60 .42:48 .6:rest; fore_f.aim 0:rest .18:126 .3:80 .42:66 .6:rest
            far.aim 0:rest .18:-14 .3:-112 .42:-124 .6:rest; leg_f.foot 0:0,0 .15:0,0 .2:16,12 .27:34,0 .44:34,0 .52:14,6 .6:0,0
            {Weight(.26f)}; {Arc(.26f)}; face= 0:angry .52:face

            attack2 .8 once
            root.x 0:0 .2:-26 .3:124 .5:128 .72:0; root.y 0:0 .5:0 .61:50 .72:0; root.sx 0:1 .2:.94 .25:1.22 .31:.95 .38:1
            root.sy 0:1 .2:1.03 .25:.86 .31:1.04 .38:1; hips.y 0:0 .2:-17 .3:-16 .52:-13 .8:0; torso.r 0:0 .2:-30 .3:-38 .52:-32 .8:0
            head.r 0:0 .2:18 .26:26 .37:34 .56:28 .8:0; arm_n.aim 0:rest .2:-80 .3:60 .52:56 .8:rest
            fore_n.aim 0:rest .2:-60 .3:84 .52:80 .8:rest; near.aim 0:rest .2:100 .3:-100 .52:-112 .8:rest
            arm_f.aim 0:rest .2:40 .3:-80 .52:-78 .8:rest; fore_f.aim 0:rest .3:-70 .52:-68 .8:rest; far.aim 0:rest .3:110 .52:110 .8:rest
            leg_n.foot 0:0,0 .2:-16,0 .26:-30,8 .3:-28,0 .5:-28,0 .61:-12,10 .72:0,0
            leg_f.foot 0:0,0 .2:12,0 .26:22,8 .3:28,0 .5:28,0 .61:14,16 .72:0,0; {Arc(.3f)}; face= 0:angry .7:face
            """,
        ["staff"] = $"""
            idle0 2.4
            hips.y 0~-2.5; head.r 2~5@.2; arm_n.aim 0:-48 1.2:-45 2.4:-48; fore_n.aim 0:-14 1.2:-10 2.4:-14; near.aim 0:6 1.2:8 2.4:6
            face= 0:face 1.8:blink 1.92:face

            attack0 .7 once
            hips.x 0:0 .22:-14 .34:20 .52:18 .7:0; hips.y 0:0 .22:3 .34:-8 .52:-7 .7:0; torso.r 0:0 .22:19 .34:-22 .52:-19 .7:0
            head.r 0:0 .27:-8 .34:8 .41:20 .56:16 .7:0; arm_n.aim 0:rest .22:-82 .34:76 .52:72 .7:rest
            fore_n.aim 0:rest .22:-56 .34:92 .52:88 .7:rest; near.aim 0:rest .22:46 .34:-62 .52:-58 .7:rest
            arm_f.aim 0:rest .22:44 .34:-48 .52:-40 .7:rest; leg_f.foot 0:0,0 .2:0,0 .27:12,10 .34:24,0 .54:24,0 .62:10,5 .7:0,0
            skirt.sx 0:1 .34:1.12 .52:1.08 .7:1; {Weight(.34f)}
            face= 0:blink .28:angry .62:face

            attack1 .8 once
            hips.y 0:0 .2:-8 .38:5 .6:5 .8:0; torso.r 0:0 .2:-8 .38:6 .6:6 .8:0; head.r 0:0 .2:-10 .38:10 .6:10 .8:0;
            skirt.sx 0:1 .38:1.12 .6:1.1 .8:1
            arm_n.aim 0:rest .2:-30 .38:-134 .6:-138 .8:rest; fore_n.aim 0:rest .2:0 .38:-164 .6:-166 .8:rest;
            near.aim 0:rest .2:16 .38:-6 .6:-8 .8:rest
            arm_f.aim 0:rest .2:20 .38:112 .6:116 .8:rest; fore_f.aim 0:rest .38:140 .6:144 .8:rest
            face= 0:blink .34:angry .7:face

            attack2 .9 once
            root.y 0:0 .2:0 .42:30 .6:32 .75:0; hips.y 0:0 .2:-12 .42:0 .75:-8 .9:0; torso.r 0:0 .2:-12 .42:8 .52:8 .6:-14 .74:-12 .9:0;
            head.r 0:0 .2:-14 .42:8 .6:10 .9:0; skirt.sx 0:1 .42:1.16 .6:1.16 .9:1
            arm_n.aim 0:rest .2:10 .42:-130 .52:-134 .6:66 .74:64 .9:rest; fore_n.aim 0:rest .2:30 .42:-160 .52:-164 .6:86 .74:84 .9:rest;
            near.aim 0:rest .2:0 .42:20 .52:24 .6:-64 .74:-66 .9:rest
            arm_f.aim 0:rest .2:60 .42:120 .52:124 .6:-60 .74:-56 .9:rest; leg_n.foot 0:0,0 .2:0,0 .42:-8,-4 .6:-8,-4 .75:0,0;
            leg_f.foot 0:0,0 .2:0,0 .42:-4,4 .6:-4,4 .75:0,0
            face= 0:blink .4:angry .8:face
            """,
        ["bow"] = $"""
            idle0 2.4
            hips.y 0~-2.5; head.r 2~5@.2; arm_f.aim 0:72 1.2:75 2.4:72; fore_f.aim 0:88 1.2:91 2.4:88; far.aim 0:4 1.2:7 2.4:4; arm_n.r 0~4
            face= 0:face 1.8:blink 1.92:face

            attack0 .6 once
            hips.x 0:0 .34:-6 .39:-16 .6:0; torso.r 0:0 .2:5 .34:10 .39:-5 .6:0; head.r 0:0 .34:-8 .45:6 .6:0; {Weight(.39f)}
            arm_f.aim 0:rest .14:90 .46:90 .6:rest; fore_f.aim 0:rest .14:90 .46:90 .6:rest; far.aim 0:rest .14:0 .46:0 .6:rest
            arm_n.aim 0:rest .08:-70 .18:62 .33:-80 .36:-80 .4:-104 .6:rest; fore_n.aim 0:rest .08:-120 .18:88 .33:93 .36:93 .4:60 .6:rest;
            near.aim 0:-90 .6:-90
            weapon_1= .1:weapon_1 .37:-; weapon_0= .2:drawn .37:weapon_0; face= 0:angry .52:face

            attack1 .7 once
            hips.x 0:0 .4:-6 .45:-10 .7:0; hips.y 0:0 .4:-5 .7:0; torso.r 0:0 .2:10 .4:14 .45:8 .7:0; head.r 0:0 .4:4 .7:0
            arm_f.aim 0:rest .16:122 .52:122 .7:rest; fore_f.aim 0:rest .16:122 .52:122 .7:rest; far.aim 0:rest .16:32 .52:32 .7:rest
            arm_n.aim 0:rest .08:-70 .2:94 .38:-48 .42:-48 .46:-74 .7:rest;
            fore_n.aim 0:rest .08:-120 .2:120 .38:125 .42:125 .46:90 .7:rest; near.aim 0:-58 .7:-58
            weapon_1= .1:weapon_1 .43:-; weapon_0= .22:drawn .43:weapon_0; face= 0:angry .6:face

            attack2 .9 once
            hips.x 0:0 .3:-8 .58:-12 .64:-30 .9:0; hips.y 0:0 .3:-14 .58:-17 .64:-10 .9:0; torso.r 0:0 .3:8 .58:14 .64:-8 .9:0
            head.r 0:0 .58:-11 .71:8 .9:0; {Weight(.64f)}
            arm_f.aim 0:rest .2:90 .72:90 .9:rest; fore_f.aim 0:rest .2:90 .72:90 .9:rest; far.aim 0:rest .2:0 .72:0 .9:rest
            arm_n.aim 0:rest .1:-70 .24:62 .42:-80 .58:-84 .63:-120 .9:rest; fore_n.aim 0:rest .1:-120 .24:88 .42:93 .58:94 .63:40 .9:rest;
            near.aim 0:-90 .9:-90
            leg_n.foot 0:0,0 .1:0,0 .2:-12,6 .3:-18,0 .74:-18,0 .82:-8,5 .9:0,0;
            leg_f.foot 0:0,0 .2:0,0 .26:6,5 .32:12,0 .76:12,0 .84:5,4 .9:0,0
            weapon_1= .12:weapon_1 .59:-; weapon_0= .26:drawn .59:weapon_0; face= 0:angry .8:face
            """,
    };

    /// <summary>The body gathers itself, stretches at the blow and springs back.</summary>
    private static string Weight(float blow) => $"""
        root.sx 0:1 {blow - .07f:0.###}:.95 {blow - .01f:0.###}:1.1 {blow + .035f:0.###}:.95 {blow + .1f:0.###}:1
        root.sy 0:1 {blow - .07f:0.###}:1.04 {blow - .01f:0.###}:.92 {blow + .035f:0.###}:1.05 {blow + .1f:0.###}:1
        """;

    /// <summary>
    /// A smear in the two fastest moments, then the light that the blade leaves: it turns with the blade and never runs ahead.
    /// </summary>
    private static string Arc(float blow) => $"""
        smear= {blow - .075f:0.###}:smear {blow - .005f:0.###}:-; slash= {blow - .03f:0.###}:slash {blow + .17f:0.###}:-
        slash.r {blow - .03f:0.###}:56 {blow + .02f:0.###}:0 {blow + .17f:0.###}:-16
        slash.a {blow - .03f:0.###}:.4 {blow:0.###}:1 {blow + .06f:0.###}:1 {blow + .17f:0.###}:0
        """;
}
