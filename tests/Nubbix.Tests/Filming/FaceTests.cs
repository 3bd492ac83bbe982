/*
 * Tests face tracking in stages: drawn landmarks go straight to a FaceSync, photographs go through
 * a FaceTracker, and grainy warped pictures go through the webcam of a running scene. The
 * photograph tests first bring the face to a common size and place with Shot. FaceWarper then
 * derives smiles, winks, glances and turns from that one still, so the difference between two
 * readings comes from a known movement. These tests are skipped when the networks or the
 * photographs are missing. Random values come from a fixed seed, so every run sees the same input.
 */
using System.Numerics;
using Nubbix.Game.FaceTracking;
using Nubbix.Game.FaceTracking.Networks;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Input;
using SkiaSharp;

namespace Nubbix.Tests.Filming;

/// <summary>Checks that the player's expressions appear on the pet, on the correct side.</summary>
public sealed class FaceTests
{
    /// <summary>Sample photographs that come with the face-tracking package, in the folder where the build unpacks it.</summary>
    private static readonly string Photographs = Path.Combine(ContentFolder.Find(), "..", "src", "Nubbix", "obj", "face", "package", "demo");

    /// <summary>
    /// Must be set before Watch is called, because Watch builds its failure message from it on
    /// every call, even when the assertion holds.
    /// </summary>
    private FaceNetwork _network = null!;

    [Fact]
    public void An_expression_survives_the_round_trip_through_landmarks_at_any_head_pose()
    {
        // The fixed seed gives the same 40 looks in each run, so a failure can be repeated.
        var random = new Random(1);
        var (mask, face) = (new FaceMask(), new FaceSync());
        using var host = TestScene.Play(scene => scene.Root.Add(new Node("Pet", face)));
        for (var i = 0; i < 40; i++)
        {
            // Left and right get different values, and the right side of mouth and brow is
            // negative while the left is positive. Swapped sides or a lost sign would therefore
            // show up.
            var look = new FaceLook
            {
                Turn = In(-14, 14), Nod = In(-14, 14), Tilt = In(-14, 14), Gaze = new Vector2(In(-25, 25), In(-20, 20)), JawOpen = In(0, 1), LidLeft = In(0, 1), LidRight = In(0, 1),
                SmileLeft = In(0, 1), SmileRight = In(-1, -0.3f), BrowLeft = In(0, 1), BrowRight = In(-1, 0),
            };
            // The same FaceSync is used for all looks, so it starts from the previous expression.
            // Sixty frames of the same landmarks let it arrive at the new one before it is
            // compared.
            for (var frame = 0; frame < 60; frame++)
            {
                host.Do(() => face.LandmarksUpdate(mask.Draw(look)));
                host.Step();
            }
            var seen = face.Snapshot();
            Near(look.JawOpen, Layers.JawOpen);
            Near(look.LidLeft, Layers.EyeClosedLeft);
            Near(look.LidRight, Layers.EyeClosedRight);
            Near(look.SmileLeft, Layers.MouthSmileLeft);
            // A frown is a negative smile in FaceLook but a positive weight in its own layer:
            // SmileRight = -0.6 must give MouthFrownRight = 0.6. BrowRight is handled in the same
            // way.
            Near(-look.SmileRight, Layers.MouthFrownRight);
            Near(look.BrowLeft, Layers.BrowsUpLeft);
            Near(-look.BrowRight, Layers.BrowsDownRight);
            var held = Quaternion.CreateFromYawPitchRoll(Radians(look.Turn), Radians(look.Nod), Radians(-look.Tilt));
            // The dot product of two unit quaternions is the cosine of half the angle between
            // them, so 0.9995 allows about 3.6 degrees. The absolute value is needed because q and
            // -q are the same rotation, and the upper bound leaves room for rounding.
            Assert.InRange(MathF.Abs(Quaternion.Dot(held, seen.FaceRotation)), 0.9995f, 1.001f);

            void Near(float expected, Layers layer) => Assert.True(MathF.Abs(expected - seen.BlendShapes[layer]) < 0.02f, $"{layer} is {seen.BlendShapes[layer]} for {look}");
        }

        float In(float low, float high) => low + (high - low) * random.NextSingle();
        static float Radians(float degrees) => float.DegreesToRadians(degrees);
    }

    /// <summary>
    /// The live pet gets landmarks once and then none for the given time. A second pet fed with its
    /// snapshot must look the same both shortly after the face is lost and long after.
    /// </summary>
    [Theory]
    [InlineData(0.5)]
    [InlineData(4)]
    public void A_recorded_frame_shows_the_same_face_as_the_live_pet(double secondsWithoutFace)
    {
        var (face, replayed) = (new FaceSync(), new FaceSync());
        using var host = TestScene.Play(scene => scene.Root.Add(new Node("Pets", new Node("Pet", face), new Node("Film", replayed))));
        host.Do(() => face.LandmarksUpdate(new FaceMask().Draw(new FaceLook { Turn = 10, SmileLeft = -1, SmileRight = -1, JawOpen = 1 })));
        host.Run(secondsWithoutFace);
        host.Do(() => replayed.SetTrackMode(false));
        host.Do(() => replayed.SetCoefficients(face.Snapshot()));
        Assert.Equal(Shown(face), Shown(replayed));

        // Compares the values that the clip writes into a fresh pose, not the snapshots, so the
        // step from coefficients to the visible face is covered too.
        static float[] Shown(FaceSync face)
        {
            var pose = new Pose<Dial>();
            face.Clip.At(pose, 0);
            return pose.Values.ToArray();
        }
    }

    /// <summary>Uses photographs as 640 x 480 camera frames, unchanged and with the head, eyes or mouth moved.</summary>
    [Fact]
    public void The_tracker_follows_the_faces_in_photographs()
    {
        _network = OpenNetworkOrSkip();
        var (people, right, aside, winking) = (0, 0, 0, 0);
        foreach (var file in Directory.GetFiles(Photographs, "sample*.jpg"))
        {
            using var photo = SKBitmap.Decode(file, SKBitmap.DecodeBounds(file).WithColorType(SKColorType.Rgba8888));
            var whole = new Picture();
            whole.Take(photo.Width, photo.Height, photo.GetPixelSpan());
            // Photographs without a sufficiently certain face are passed over. The range check on
            // "people" after the loop keeps the test from succeeding because nothing was found.
            if (_network.FindFace(whole) is not { Confidence: > 0.3f } found)
                continue;
            people++;
            // Each of the three shots gets its own tracker, so no reading is influenced by the
            // shot before it.
            var still = Watch(new FaceTracker(_network), Shot(photo, found.Face));
            var leaning = Watch(new FaceTracker(_network), Shot(photo, found.Face, lean: 15));
            var other = Watch(new FaceTracker(_network), Shot(photo, found.Face, isMirrored: true));
            // Subtracting the reading of the upright shot cancels the tilt the head already has in
            // the photograph. What remains should be the 15 degrees of the shot, give or take 6.
            Assert.InRange(leaning.Tilt - still.Tilt, 9, 21);
            // mirroring the image must flip the sign of the turn
            if (MathF.Abs(still.Turn) < 4 || MathF.Sign(still.Turn) == -MathF.Sign(other.Turn))
                right++;

            // the corners of the mouth go up, and then down
            var tracker = new FaceTracker(_network);
            var player = new FaceWarper(_network, Shot(photo, found.Face));
            // The tracker sees the unchanged face first and is then kept for all the following
            // movements, as with a player who starts from a neutral face.
            Watch(tracker, player.Still);
            var (up, down) = (Pull(0.16f), Pull(-0.16f));
            Assert.True(up > down + 0.3f, $"{Path.GetFileName(file)}: a smile is {up}, a frown {down}");
            if (LookAside(0.035f) > LookAside(-0.035f) + 3)
                aside++;
            // closing one eye must close only the matching eye of the pet
            if (Wink(36) is { LidLeft: > 0.6f, LidRight: < 0.3f } && Wink(42) is { LidLeft: < 0.3f, LidRight: > 0.6f })
                winking++;

            // Adds both sides of the mouth, so the check is about the whole smile and tolerates a
            // crooked one.
            float Pull(float height)
            {
                var look = Watch(tracker, player.Smile(height), pictures: 4);
                return look.SmileLeft + look.SmileRight;
            }
            // Two pictures must be enough to close the lid. As the second wink uses the same
            // tracker, the first eye must also open again within two pictures.
            FaceLook Wink(int eye) => Watch(tracker, player.Wink(eye), pictures: 2);
            float LookAside(float offset) => Watch(tracker, player.LookAside(offset)).Gaze.X;
        }
        Assert.InRange(people, 3, 6);
        // One miss is allowed in each of the three counts: with 5 people, 4 must pass.
        Assert.True(right >= people - 1, $"{right} of {people} turn to the right side");
        Assert.True(aside >= people - 1, $"{aside} of {people} are seen to look aside");
        Assert.True(winking >= people - 1, $"{winking} of {people} are seen to wink");
    }

    /// <summary>
    /// A face holds still, then moves to one side and back, taking "seconds" each way. Latency is the time shift at which the input correlates best with the pet's
    /// motion.
    /// </summary>
    [Theory]
    [InlineData("turn", 5, 0.25)]
    [InlineData("turn", 2, 0.25)]
    [InlineData("turn", 0.5, 0.25)]
    [InlineData("nod", 2, 0.25)]
    [InlineData("look", 0.3, 0.75)]
    [InlineData("look", 1, 0.75)]
    [InlineData("smile", 0.5, 0.025)]
    public void Tracking_has_at_most_100_ms_latency_and_little_jitter(string what, double seconds, double maxJitter)
    {
        // The face rests for 2 s before time 0, which gives the jitter measurement its data. After
        // each move it holds its end position for the pause.
        const double still = 2, pause = 0.5;
        var player = new FaceWarper(OpenNetworkOrSkip(), TiltedFace(0));
        // The 31 stages are warped in advance because Pull visits every pixel. The frame loop then
        // just picks the nearest stage. A glance runs from -0.035 to 0.035, the other movements
        // start at the unchanged face.
        var stages = Enumerable.Range(0, 31).Select(i => i / 30f).Select(part => what switch
        {
            "turn" => player.TurnNose(new Vector2(0.4f * part, 0)),
            "nod" => player.TurnNose(new Vector2(0, 0.4f * part)),
            "look" => player.LookAside(0.07f * part - 0.035f),
            _ => player.Smile(0.16f * part),
        }).ToArray();
        var face = new FaceSync();
        var leader = new FaceLeader(face);
        using var host = TestScene.Play(scene =>
        {
            scene.Container.Single<InputService>();
            scene.Root.Add(new Node("Player", leader));
            scene.Root.Add(new Node("Pet", face));
        });
        // Simulated time waits while the leader is working, so the measured latency does not
        // depend on the speed of the machine.
        host.IsExpecting = () => leader.IsBusy;
        var webcam = host.Game.Webcam;
        (webcam.IsAllowed, webcam.State) = (true, SenseState.On);

        var random = new Random(1);
        var seen = new List<(double Time, double Value)>();
        // Covers the rest and one move each way with its pause: for seconds = 2 that is 60 * (2 +
        // 2 * 2.5) = 420 frames.
        for (var frame = 0; frame < 60 * (still + 2 * (seconds + pause)); frame++)
        {
            var time = frame / 60.0 - still;
            // the camera delivers 30 frames per second
            if (frame % 2 == 0)
                ShowGrainy(stages[(int)Math.Round(Done(time) * (stages.Length - 1))]);
            host.Step();
            seen.Add((time, Measure(face.Snapshot())));
        }
        // Takes just the last second of the rest, leaving the tracker a second to settle. Jitter
        // is the standard deviation of these values.
        var rest = seen.Where(s => s.Time is > -1 and < 0).Select(s => s.Value).ToArray();
        var jitter = Math.Sqrt(rest.Average(value => Math.Pow(value - rest.Average(), 2)));
        var moves = seen.Where(s => s.Time > 0).ToArray();
        // Tries each delay from 0 to 299 ms and keeps the one that fits best. Correlation ignores
        // scale and offset, so the pet may move by a different amount than the input without
        // affecting the result.
        var late = Enumerable.Range(0, 300).MaxBy(late => Correlation([.. moves.Select(s => Done(s.Time - late / 1000.0))], [.. moves.Select(s => s.Value)]));
        Assert.True(late <= 100 && jitter < maxJitter, $"{late} ms late, jitter {jitter:0.000}");

        // Gives the position of the movement from 0 to 1, eased by a cosine. Negative times count
        // as 0. With seconds = 2 a move and its pause last 2500 ms: time 1 gives 0.5, time 2.2 is
        // in the pause and gives 1, and time 3 is 500 ms into the way back and gives about 0.85.
        double Done(double time)
        {
            var (move, part) = Math.DivRem((int)(1000 * Math.Max(0, time)), (int)(1000 * (seconds + pause)));
            var done = (1 - Math.Cos(Math.PI * Math.Min(1, part / 1000.0 / seconds))) / 2;
            return move % 2 == 0 ? done : 1 - done;
        }

        void ShowGrainy(Picture picture)
        {
            // Works on a copy, since the same stage is shown again in later frames and must not
            // collect noise.
            var pixels = picture.Pixels.ToArray();
            // add noise to the face region only
            for (var y = 130; y < 350; y++)
            {
                // Covers columns 210 to 429, a square of 220 pixels around the middle of the
                // frame, where Shot puts the face. The upper bound of Next is exclusive, so the
                // noise is -9 to 9.
                for (var i = (y * picture.Width + 210) * 4; i < (y * picture.Width + 430) * 4; i++)
                    pixels[i] = (byte)Math.Clamp(pixels[i] + random.Next(-9, 10), 0, 255);
            }
            webcam.Show(picture.Width, picture.Height, pixels, picture.Width * 4);
        }

        // "turn", "nod" and "look" are measured in degrees; the smile is measured as its blend shape's weight, from 0 to 1
        double Measure(RecordedFrameInfo pet) => what switch
        {
            "turn" => Degrees(Vector3.Transform(Vector3.UnitZ, pet.FaceRotation).X),
            "nod" => Degrees(-Vector3.Transform(Vector3.UnitZ, pet.FaceRotation).Y),
            "look" => Degrees(Vector3.Transform(Vector3.UnitZ, pet.LeftEyeRotation).X),
            _ => pet.BlendShapes[Layers.MouthSmileLeft],
        };

        // A component of a rotated unit vector is the sine of its angle, so 0.5 becomes 30
        // degrees.
        static double Degrees(float sine) => double.RadiansToDegrees(Math.Asin(sine));
    }

    /// <summary>Returns a camera frame of a face tilted clockwise by "lean" degrees.</summary>
    internal static Picture TiltedFace(float lean)
    {
        var network = OpenNetworkOrSkip();
        var file = Path.Combine(Photographs, "sample6.jpg");
        using var photo = SKBitmap.Decode(file, SKBitmap.DecodeBounds(file).WithColorType(SKColorType.Rgba8888));
        var whole = new Picture();
        whole.Take(photo.Width, photo.Height, photo.GetPixelSpan());
        // The tracker then reads the tilt of an upright shot of this face. If it reads 4 degrees,
        // a wanted lean of 15 turns the photograph by 11.
        var face = network.FindFace(whole).Face;
        // compensate for the tilt that the head has in the photograph
        return Shot(photo, face, lean - new FaceTracker(network).See(Shot(photo, face))!.Value.Tilt);
    }

    private static FaceNetwork OpenNetworkOrSkip()
    {
        Assert.SkipUnless(FaceTracker.IsThere && Directory.Exists(Photographs), "The game was built without the face networks");
        return new FaceNetwork(Path.Combine(ContentFolder.Find(), "face"));
    }

    /// <summary>
    /// Shows the same picture repeatedly and returns the last look, so the tracker has time to
    /// settle. Fewer pictures make the test stricter about speed.
    /// </summary>
    private FaceLook Watch(FaceTracker tracker, Picture picture, int pictures = 16)
    {
        FaceLook? look = null;
        for (var i = 0; i < pictures; i++)
            look = tracker.See(picture);
        Assert.True(look is not null, $"{_network.FindFace(picture)}");
        return look.Value;
    }

    private static Picture Shot(SKBitmap photo, Square face, float lean = 0, bool isMirrored = false)
    {
        using var shot = new SKBitmap(new SKImageInfo(640, 480, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(shot);
        // Gray remains wherever the photograph does not reach or is clipped away.
        canvas.Clear(SKColors.Gray);
        canvas.Translate(320, 240);
        canvas.RotateDegrees(lean);
        // Canvas transforms apply to a point in reverse order: the middle of the face moves to the
        // origin, is scaled and perhaps mirrored, then rotated, and finally placed at the middle
        // of the frame. A face of 340 pixels is scaled by 0.5 to 170.
        canvas.Scale((isMirrored ? -1 : 1) * 170 / face.Size, 170 / face.Size);
        canvas.Translate(-face.Middle.X, -face.Middle.Y);
        // crop out other faces
        canvas.ClipRect(SKRect.Create(face.Middle.X - face.Size, face.Middle.Y - face.Size, 2 * face.Size, 2 * face.Size));
        using var image = SKImage.FromBitmap(photo);
        canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        var picture = new Picture();
        picture.Take(640, 480, shot.GetPixelSpan());
        return picture;
    }

    /// <summary>Pearson correlation of two series: 1 if they rise and fall together.</summary>
    private static double Correlation(double[] a, double[] b)
    {
        // The series are paired by index, so they need equal lengths. A series that doesn't vary
        // has no correlation and yields NaN.
        var (middleA, middleB) = (a.Average(), b.Average());
        return a.Zip(b).Sum(pair => (pair.First - middleA) * (pair.Second - middleB))
            / Math.Sqrt(a.Sum(value => Math.Pow(value - middleA, 2)) * b.Sum(value => Math.Pow(value - middleB, 2)));
    }

    /// <summary>Warps a face image locally to simulate movements. Offsets are in units of half the distance between the outer eye corners.</summary>
    private sealed class FaceWarper
    {
        private readonly Vector2[] _points = new Vector2[68];
        private readonly float _unit;

        public FaceWarper(FaceNetwork network, Picture still)
        {
            Still = still;
            network.FindPoints(still, network.FindFace(still).Face, _points);
            // Measuring in units of the face makes an offset mean the same for every picture. With
            // outer eye corners 100 pixels apart the unit is 50, and Smile(0.16) raises the
            // corners of the mouth by 8 pixels.
            _unit = Vector2.Distance(_points[36], _points[45]) / 2;
        }

        /// <summary>
        /// Each movement is made from this picture and leaves it unchanged, so movements do not add
        /// up.
        /// </summary>
        public Picture Still { get; }

        /// <summary>Raises the corners of the mouth.</summary>
        public Picture Smile(float height) => Pull(new Vector2(0, -height), 0.28f, _points[48], _points[54]);

        /// <summary>Shifts both irises sideways without moving the surrounding skin.</summary>
        public Picture LookAside(float offset) => Pull(new Vector2(2 * offset, 0), 0.1f, (_points[36] + _points[39]) / 2, (_points[42] + _points[45]) / 2);

        /// <summary>Pulls the upper eyelid down over one eye.</summary>
        public Picture Wink(int eye) => Pull(new Vector2(0, 0.24f), 0.2f, (_points[eye] + _points[eye + 3]) / 2 - new Vector2(0, 0.24f * _unit));

        /// <summary>Simulates a head turn by shifting the nose, which is nearest to the camera and so moves most.</summary>
        public Picture TurnNose(Vector2 offset) => Pull(offset, 0.8f, _points[30]);

        /// <summary>
        /// Works backwards: for each target pixel it looks up the source pixel that moves there,
        /// which leaves no holes. "reach" sets how quickly the shift fades around the places.
        /// </summary>
        private Picture Pull(Vector2 offset, float reach, params Vector2[] places)
        {
            (offset, reach) = (offset * _unit, reach * _unit);
            var pixels = new byte[Still.Pixels.Length];
            for (var y = 0; y < Still.Height; y++)
            {
                for (var x = 0; x < Still.Width; x++)
                {
                    // The weight is 1 where a place lands after the shift, so that point moves by
                    // exactly the offset. At a distance of one reach it is about 0.61. Taking the
                    // maximum rather than the sum keeps two nearby places from moving a pixel
                    // further than the offset.
                    var near = places.Max(place => MathF.Exp(-Vector2.DistanceSquared(new Vector2(x, y) - offset, place) / (2 * reach * reach)));
                    var (left, top) = ((int)MathF.Round(x - offset.X * near), (int)MathF.Round(y - offset.Y * near));
                    // Clamping repeats the border pixels when the source lies outside the picture.
                    Still.Pixels.AsSpan((Math.Clamp(top, 0, Still.Height - 1) * Still.Width + Math.Clamp(left, 0, Still.Width - 1)) * 4, 4).CopyTo(pixels.AsSpan((y * Still.Width + x) * 4));
                }
            }
            var picture = new Picture();
            picture.Take(Still.Width, Still.Height, pixels);
            return picture;
        }
    }
}
