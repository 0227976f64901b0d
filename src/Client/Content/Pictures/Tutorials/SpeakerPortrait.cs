/*
 * Paints one portrait for each mood when the class is first used, and Of then only looks it up.
 * Paint works from back to front: spanner, body, hand, the tilted head with its features, fringe
 * and raised mask, and last the braid. The parts have no layout of their own but share one set of
 * coordinates in a picture of 520 by 580, so moving one means moving its neighbours. Only the tilt
 * of the head and the work of Features depend on the mood.
 */
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.Outlines;
using static Brakmoor.Client.Content.StillLife;

namespace Brakmoor.Client.Content;

/// <summary>The expressions of the speaker.</summary>
public enum Mood { Calm, Pleased, Stern }

/// <summary>Morag, the clan's oldest welder, who speaks in the tutorials. She is cut off below, so she needs an edge to stand on.</summary>
public static class SpeakerPortrait
{
    private const string Face = """
        M160 196C160 156 204 138 254 138C308 138 346 160 348 204C349 232 356 256 358 286C360 318 346 346 326 368
        C310 392 290 404 264 404C236 404 212 392 194 372C170 352 156 326 156 292Z
        """;

    private static readonly Vector2 Size = new(520, 580);
    private static readonly Colour Skin = new(0xF0B48C), SkinShade = new(0xD4886A), Crease = new(0xA55C48), Lash = new(0x2A1A1E);
    private static readonly Colour Hair = new(0xE4E6E4), HairShade = new(0xA3AEB8), Jacket = new(0x2F6F78), Leather = new(0x94562E);
    private static readonly Colour Plaid = new(0xC93F30), Helmet = new(0x587482), Glove = new(0xDDA85C);

    /// <summary>
    /// Static fields are set in the order of the text, so this one has to stay below the size and
    /// the colours that painting reads. Of uses the mood's number as the index, which holds while
    /// the values of Mood run from 0 without gaps.
    /// </summary>
    private static readonly Sprite[] Portraits = [.. Enum.GetValues<Mood>().Select(Paint)];

    public static Sprite Of(Mood mood) => Portraits[(int)mood];

    private static Sprite Paint(Mood mood) => Picture($"morag-{mood}", Size, s =>
    {
        using var _ = s.At(10, 12);
        Spanner(s);
        Body(s);
        Hand(s);
        // The first scope moves to the neck and turns there, and the second moves back. The head's
        // parts can so keep the picture's coordinates while they tilt about (252, 400). The body
        // and the braid are outside and stay still.
        using (s.At(252, 400, roll: mood switch { Mood.Pleased => -5, Mood.Stern => 3, _ => -1 }))
        using (s.At(-252, -400))
        {
            Head(s);
            Features(s, mood);
            Fringe(s);
            Mask(s);
        }
        Braid(s);
    });

    private static void Body(StillLife s)
    {
        const string jacket = "M24 580C26 492 66 436 162 412H340C424 432 462 488 468 580Z";
        const string scarf = "M156 376C190 356 316 356 344 376C370 400 362 436 332 456L270 506L186 462C146 442 134 400 156 376Z";
        s.Patch(jacket, Jacket);
        // The shading is drawn larger than the jacket and trimmed by this clip, so its outer edges
        // need not follow the jacket's outline. The plate and the scarf below work the same way.
        using (s.Inside(jacket))
        {
            s.Fill("M330 400C380 470 392 520 388 590H480V400ZM140 420L270 530L360 430Z", Darker(Jacket, .4f));
            s.Line("M108 580C106 548 110 524 118 504", Darker(Jacket, .7f), 4);
        }
        s.Patch("M168 436L196 432L208 520H180ZM310 432L338 436L336 520H308Z", Darker(Leather, .3f), 5);
        s.Patch("M160 590L170 506H346L358 590Z", Leather);
        s.Line("M182 520H334", Lighter(Leather, .35f), 3);
        s.Rivet(194, 536, Trinkets.Gold, 9);
        s.Rivet(322, 536, Trinkets.Gold, 9);

        // Her shoulder plate was a road sign.
        const string plate = "M14 528C14 468 56 420 132 408C152 440 146 486 122 512C84 504 46 510 14 528Z";
        // The lower plate comes first, so that the road sign overlaps its upper edge.
        s.Patch("M14 566C14 540 18 520 26 506L118 494C120 516 116 534 108 548C76 544 42 550 14 566Z", Helmet);
        s.Patch(plate, Hue.Gorse);
        using (s.Inside(plate))
        {
            s.Line("M-10 500L80 400M30 530L136 412M92 530L170 444", Hue.Peat, 19);
            s.Fill("M0 512C50 488 100 486 150 498V540H0Z", Hue.Ink.Fade(.25f));
        }
        s.Rivet(40, 538, Trinkets.Tin);
        s.Rivet(92, 528, Trinkets.Tin);

        s.Patch(scarf, Plaid);
        using (s.Inside(scarf))
        {
            s.Line("M168 360L196 480M226 360L238 510M288 360L280 510M346 360L320 480", Hue.Peat.Fade(.36f), 20);
            s.Line("M130 398C200 450 300 450 372 398M160 450C220 492 300 492 350 450", Hue.Peat.Fade(.36f), 18);
            s.Line("M197 360L217 500M257 360V510M317 360L300 500M140 426C210 472 300 472 362 424", Hue.Gorse.Fade(.7f), 2.5f);
            s.Fill("M150 360C180 440 320 446 356 360Z", Hue.Ink.Fade(.3f));
        }
        foreach (var (x, y) in new[] { (322, 446), (340, 432), (342, 454) })
        {
            // The roll only makes the flowers differ. An x of 322 gives 2254 degrees, which is 94
            // after whole turns, while 340 gives 220.
            using var _ = s.At(x, y, roll: x * 7);
            s.Patch(Rosette(5, 14, 12, 6, 12), Hue.Gorse, 4);
            s.Fill(Circle(3.5f), Hue.EmberDeep);
        }
    }

    /// <summary>
    /// Goes first, so that the body and the hand cover the shaft. The shaft runs 270 down from 316,
    /// past the picture's lower edge, and shows no end.
    /// </summary>
    private static void Spanner(StillLife s)
    {
        using var _ = s.At(436, 316, roll: 9, yaw: -24);
        s.Slab("M-18 48A52 52 0 0 1 -22 -48V-4L0 10L22 -4V-48A52 52 0 0 1 18 48V270H-18Z", 26, Trinkets.Tin);
        s.Line("M-36 -14C-44 8 -34 28 -20 34", Hue.Bone, 5);
        s.Line("M0 66V150", Darker(Trinkets.Tin, .4f), 11);
    }

    private static void Hand(StillLife s)
    {
        s.Patch("M392 540L470 524L500 590H388Z", Darker(Glove, .3f));
        s.Patch("M392 472C410 452 450 452 464 474C476 496 476 520 466 540C446 552 410 552 394 542Z", Darker(Glove, .16f));
        // Runs from the lowest finger up, so that each one overlaps the finger below it. Finger 3
        // is 59 long at (402, 537), and finger 0 is 68 long at (408, 474). The thumb follows after
        // the loop and lies over them.
        for (int finger = 3; finger >= 0; finger--)
        {
            using var _ = s.At(408 - finger * 2, 474 + finger * 21, roll: 9);
            s.Patch(Block(68 - finger * 3, 22, round: 11), Glove, 5);
            s.Line("M-20 -4H4", Lighter(Glove, .4f), 4);
        }
        s.Patch("M462 480C462 452 440 440 412 442C396 444 396 464 412 466C428 466 436 474 440 488Z", Glove, 5);
    }

    private static void Head(StillLife s)
    {
        // The hair behind the head and the ear come before the face, which covers their inner
        // edges.
        s.Patch("M140 190C118 240 116 310 146 352L200 340L340 310C372 290 378 240 362 190Z", HairShade);
        s.Patch("M164 262C146 242 126 256 130 282C134 306 148 322 166 316Z", Skin);
        s.Line("M154 274C144 268 142 284 152 298", Crease, 4);
        s.Patch(Face, Skin);
        // This clip lasts to the end of the method, so the shade, the cheeks and the freckles all
        // stop at the face's outline.
        using var _ = s.Inside(Face);
        s.Fill("M150 130H360V214C310 190 230 192 192 222C176 260 174 330 214 372C240 400 290 402 330 366V420H150Z", SkinShade);
        s.Fill(Oval(27, 18, 212, 312) + Oval(21, 17, 332, 308), Hue.Rust.Fade(.36f));
        s.Line("M198 340L216 350M196 350L208 357", Hue.Peat.Fade(.16f), 6);
        foreach (var (x, y) in new[] { (204, 302), (218, 308), (208, 316), (228, 300), (322, 298), (334, 300) })
            s.Fill(Circle(2, x, y), Crease);
    }

    /// <summary>
    /// Each mood draws its own eyes, brows, mouth and creases; the nose and the wrinkles beside the
    /// eyes come after the switch and are the same for all. A pleased face has its eyes shut, so it
    /// uses plain lines instead of Eye. Calm is the default case, and a new mood would get its face
    /// until it has a case here.
    /// </summary>
    private static void Features(StillLife s, Mood mood)
    {
        switch (mood)
        {
            case Mood.Pleased:
                s.Line("M200 266C210 248 234 248 244 266M292 264C302 246 324 246 332 262", Lash, 7);
                s.Line("M208 280Q222 275 236 280M298 278Q312 273 324 277", Crease, 3);
                Brow(s, "M188 236C196 212 226 206 248 220L246 232C226 224 206 226 188 236Z");
                Brow(s, "M288 218C306 204 334 208 344 230C328 222 308 222 290 230Z");
                Mouth(s, "M218 332C246 342 296 340 320 326C316 362 294 380 268 380C242 380 224 362 218 332Z", 350);
                s.Line("M220 322Q210 328 212 340M318 316Q328 322 326 334", Crease, 3.5f);
                break;
            case Mood.Stern:
                Eye(s, "M198 256L244 266C238 280 208 282 198 256Z", "M194 254L246 266", 226, 266);
                Eye(s, "M292 265L334 252C328 278 300 279 292 265Z", "M290 265L338 251", 316, 264);
                Brow(s, "M186 228C204 220 232 228 252 240L247 252C228 242 208 236 186 238Z");
                Brow(s, "M284 240C300 226 326 218 346 224L344 234C324 234 306 241 289 251Z");
                s.Line("M264 226L266 244M274 226L272 244", Crease, 3);
                Mouth(s, "M234 360C238 338 292 334 302 354C304 372 288 372 268 372C248 372 232 376 234 360Z", 352);
                s.Line("M230 328Q218 342 220 360M306 324Q318 336 316 354M254 386Q268 382 282 385", Crease, 3.5f);
                break;
            default:
                Eye(s, "M198 264C206 246 236 246 244 268C234 280 208 280 198 264Z", "M194 264C206 245 236 245 245 267", 226, 263);
                Eye(s, "M292 266C298 242 326 240 334 260C328 277 302 278 292 266Z", "M291 265C298 241 326 239 338 259", 316, 259);
                Brow(s, "M186 242C198 222 228 220 250 232L248 244C228 236 206 236 186 242Z");
                Brow(s, "M286 222C302 198 334 200 346 226C328 214 308 218 290 233Z");
                s.Line("M232 348C256 360 292 356 312 334", Lash, 5.5f);
                s.Line("M308 326Q320 330 320 342M254 372Q270 377 286 369M228 326Q220 336 222 348", Crease, 3.5f);
                break;
        }
        s.Line("M188 264L176 260M189 273L178 277M342 260L350 255M341 269L351 271", Crease, 3);
        s.Fill("M262 262C262 284 246 296 248 310C252 326 284 328 294 312C280 316 264 312 264 300Z", SkinShade);
        s.Line("M278 270C282 286 298 296 296 310C294 322 276 324 268 321M252 304C246 312 250 319 257 319", Crease, 4);
        s.Fill(Oval(6, 4, 281, 301), Lighter(Skin, .6f));
    }

    /// <summary>
    /// Takes the centre of the iris, while the two outlines are in the head's coordinates and have
    /// to be placed around it. Iris, pupil, lid shadow and glint are clipped to the white, so a
    /// lower lid hides more of the iris.
    /// </summary>
    private static void Eye(StillLife s, string white, string lid, float x, float y)
    {
        s.Fill(white, Hue.Bone);
        using (s.Inside(white))
        {
            s.Fill(Circle(13, x, y), new Colour(0x2F8A78));
            s.Fill(Circle(7, x, y), Lash);
            s.Line(lid, Hue.Ink.Fade(.22f), 14);
            s.Fill(Circle(3.4f, x - 4, y - 1), Colour.White);
        }
        // Drawn after the clip has ended, since it would cut away the outer half of these strokes.
        s.Line(white, Crease, 2);
        s.Line(lid, Lash, 6);
        s.Line($"M{x - 18} {y + 23}q14 6 28 -1", SkinShade, 3);
    }

    private static void Brow(StillLife s, string outline) => s.Patch(outline, Hair, 4);

    /// <summary>
    /// The tongue and the teeth have fixed places and are clipped to the outline, which therefore
    /// has to lie around x 210 to 330. The teeth end in a curve: for a teethEnd of 350 it starts at
    /// 340 on the right, sags to about 352 in the middle and rises to 344 on the left. A larger
    /// value shows longer teeth.
    /// </summary>
    private static void Mouth(StillLife s, string outline, float teethEnd)
    {
        s.Fill(outline, new Colour(0x5A1E24));
        using (s.Inside(outline))
        {
            s.Fill(Oval(26, 14, 270, 380), Hue.Rust);
            s.Fill($"M210 320H330V{teethEnd - 10}Q270 {teethEnd + 12} 210 {teethEnd - 6}Z", Hue.Bone);
            s.Fill($"M286 330H298V{teethEnd - 3}L286 {teethEnd}Z", Trinkets.Gold);
        }
        s.Line(outline, Lash, 4);
    }

    /// <summary>
    /// Comes after the features, so that the locks fall over the forehead, and before the mask,
    /// which covers their roots.
    /// </summary>
    private static void Fringe(StillLife s)
    {
        s.Patch("M290 150C330 150 364 176 366 224C366 240 362 252 356 262C350 222 330 196 286 180Z", Hair, 5);
        s.Patch("M304 156C292 190 250 204 214 202L226 190C204 204 184 222 176 246L166 286C146 256 138 216 150 170Z", Hair, 5);
        s.Line("M276 174C262 186 248 190 236 192M200 184C176 202 162 226 162 252M326 178C342 190 352 204 356 220", HairShade, 4);
    }

    private static void Mask(StillLife s)
    {
        const string shell = """
            M126 200C112 140 122 76 160 42C206 12 306 8 352 36C388 68 396 132 382 192C352 152 306 140 254 142C202 144 158 160 126 200Z
            """;
        // The lining shows below the shell, so it has to be painted before it.
        s.Patch("M134 196C150 110 350 110 376 188L366 200C320 154 190 160 144 210Z", Darker(Leather, .4f), 5);
        s.Patch(shell, Helmet);
        using (s.Inside(shell))
        {
            s.Fill("M110 210V20H196C160 60 150 120 166 180Z", Darker(Helmet, .38f));
            s.Fill("M246 0H286L290 150H244Z", Hue.Gorse);
            s.Line("M126 200C158 160 202 144 254 142C306 140 352 152 382 192", Lighter(Helmet, .36f), 15);
            s.Line("M334 42C356 58 368 84 372 112", Lighter(Helmet, .45f), 6);
        }
        using (s.At(266, 88, roll: -1))
        {
            s.Relief(Block(156, 66, round: 12), 6, Trinkets.Gold);
            s.Patch(Block(128, 40, round: 6), Hue.MereDeep, 4);
            // The glints run from 30 to -30, but the glass is only 40 high. The clip repeats the
            // measures of the glass and has to change with them.
            using var _ = s.Inside(Block(128, 40, round: 6));
            s.Line("M-50 30L-20 -30", Hue.Mere, 20);
            s.Line("M-22 30L8 -30", Hue.Mere, 7);
        }
        // The beads follow the shell's left edge. The square term bends the row: x goes from 174
        // at the first bead to about 154 at the last, with ever smaller steps.
        for (int bead = 0; bead < 8; bead++)
            s.Fill(Oval(6, 5, 174 - bead * 5.2f + bead * bead * .34f, 52 + bead * 12), Lighter(Helmet, .3f));
        // The hinge on the far side is smaller, as her head is turned.
        foreach (var (x, radius) in new[] { (380, 13), (130, 21) })
        {
            s.Patch(Circle(radius, x, 200), Hue.Rust, 5);
            s.Rivet(x, 200, Trinkets.Tin, radius * .42f);
        }
    }

    private static void Braid(StillLife s)
    {
        s.Patch("M150 520C132 540 134 560 142 574L152 560L160 578L168 558L180 568C184 548 178 532 168 518Z", Hair, 5);
        // Builds the plait from the bottom up, so that each strand overlaps the one below. Even
        // turns lie to the left and odd ones to the right, each leaning 36 degrees its own way.
        // The scale falls from 1.08 at the top to .8 at turn 7.
        for (int turn = 7; turn >= 0; turn--)
        {
            int side = turn % 2 * 2 - 1;
            using var _ = s.At(146 + turn * 1.6f + side * 9, 340 + turn * 23, roll: side * 36, scale: 1.08f - turn * .04f);
            s.Patch(Oval(19, 29), side < 0 ? Colour.Mix(Hair, HairShade, .45f) : Hair, 5);
            s.Line("M-3 -14Q-8 2 -2 18", HairShade, 3);
        }
        // The band goes last, to cover the joint between the lowest strand and the loose tail.
        using (s.At(159, 524, roll: -5))
            s.Relief(Block(36, 18, round: 4), 5, Trinkets.Gold);
    }
}
