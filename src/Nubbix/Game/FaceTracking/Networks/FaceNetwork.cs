/*
 * Runs two convolutional networks on a camera picture. The constructor loads both sets of weights
 * once; after that each call cuts a normalised square from the picture, passes it through its
 * network's layers and converts the output back to image pixels. FindFace gives a rough upright
 * square, which can be passed to FindPoints, and FindPoints also accepts a rotated one. Each
 * network reuses its own buffers on every call, so two calls of the same method on one instance
 * must not overlap.
 */
using System.Numerics;

namespace Nubbix.Game.FaceTracking.Networks;

/// <summary>Two small neural networks: a face detector, and one that finds 68 facial landmarks.</summary>
public sealed class FaceNetwork
{
    private const int FinderSize = 224, PointsSize = 112;

    /// <summary>The detector's anchor boxes: width and height in grid cells.</summary>
    private static readonly Vector2[] Anchors = [new(1.603231f, 2.094468f), new(6.041143f, 7.080126f), new(2.882459f, 3.518061f), new(4.266906f, 5.178857f), new(9.041765f, 10.66308f)];

    // the mean RGB values that were subtracted from the input during training
    private static readonly Vector3 FinderMean = new(117.001f, 114.697f, 97.404f), PointsMean = new(122.782f, 117.001f, 104.298f);

    /// <summary>
    /// One per network, because TensorOps hands out buffers by order of request and ignores the
    /// length once a buffer exists; a shared instance would return arrays of the wrong size.
    /// </summary>
    private readonly TensorOps _detector = new(), _landmarks = new();
    private readonly Filter _first, _last, _start, _end;
    private readonly SeparableFilter[] _steps;
    private readonly SeparableFilter?[][] _blocks;

    public FaceNetwork(string folder)
    {
        var finder = new Weights(Path.Combine(folder, "tiny_face_detector_model"));
        (_first, _last) = (finder.Filter("conv0"), finder.Filter("conv8", kernel: 1));
        _steps = [.. Enumerable.Range(1, 5).Select(i => finder.Separable($"conv{i}"))];

        var points = new Weights(Path.Combine(folder, "face_landmark_68_model"));
        (_start, _end) = (points.Filter("dense0/conv0"), points.Filter("fc", "weights", kernel: 1));
        // Only the very first layer is a full convolution, held in _start, so its slot here is
        // null.
        _blocks = [.. Enumerable.Range(0, 4).Select(block => Enumerable.Range(0, 4).Select(i => (block, i) == (0, 0) ? null : points.Separable($"dense{block}/conv{i}")).ToArray())];
    }

    /// <summary>Returns the most likely face in the image, with its confidence from 0 to 1.</summary>
    public (Square Face, float Confidence) FindFace(Picture picture)
    {
        _detector.Begin();
        var side = Math.Max(picture.Width, picture.Height);
        var values = _detector.Take(FinderSize * FinderSize * 3);
        // The square starts at the picture's top left corner, so a 640 x 480 frame gets black
        // below row 480 and keeps its proportions.
        picture.Cut(new Square(new Vector2(side / 2f), side), FinderSize, FinderMean, values);
        var x = _detector.Convolve(new Tensor(FinderSize, FinderSize, 3, values), _first, 1, isPadded: false, slope: 0.1f);
        foreach (var step in _steps)
            x = _detector.Separable(_detector.MaxPool(x, 2), step, slope: 0.1f);
        x = _detector.Convolve(_detector.MaxPool(x, 1), _last, 1, slope: 1);

        var best = (Face: new Square(default, 0), Confidence: 0f);
        // Pooling reduces the 222 positions left by the unpadded convolution to 111, 56, 28, 14
        // and 7, so this scans 7 x 7 cells with five anchors each, 245 boxes.
        for (var i = 0; i < x.Height * x.Width * Anchors.Length; i++)
        {
            var (place, shape) = (i / Anchors.Length, i % Anchors.Length);
            var v = x.Values.AsSpan(place * x.Channels + shape * 5, 5);
            var confidence = Sigmoid(v[4]);
            if (confidence <= best.Confidence)
                continue;
            // The sigmoid keeps the centre inside its cell. With side 640, cell 24 is column 3,
            // row 3, and an offset of 0.5 gives 3.5 * 640 / 7 = 320 pixels.
            var middle = new Vector2(place % x.Width + Sigmoid(v[0]), place / x.Width + Sigmoid(v[1])) * side / x.Width;
            var box = new Vector2(MathF.Exp(v[2]), MathF.Exp(v[3])) * Anchors[shape] * side / x.Width;
            best = (new Square(middle, Math.Max(box.X, box.Y)), confidence);
        }
        return best;
    }

    /// <summary>Finds the 68 landmarks, in image pixels, of the face that fills the given square.</summary>
    public void FindPoints(Picture picture, Square face, Span<Vector2> points)
    {
        _landmarks.Begin();
        var values = _landmarks.Take(PointsSize * PointsSize * 3);
        picture.Cut(face, PointsSize, PointsMean, values);
        var x = new Tensor(PointsSize, PointsSize, 3, values);
        foreach (var block in _blocks)
        {
            var a = block[0] is { } first ? _landmarks.Separable(x, first, stride: 2, slope: 0) : _landmarks.Convolve(x, _start, 2);
            // Separable applies no activation by default, because SumRelu applies it after adding
            // the earlier results. SumRelu writes to a new buffer, so a and b stay intact for the
            // later sums.
            var b = _landmarks.Separable(a, block[1]!);
            var c = _landmarks.Separable(_landmarks.SumRelu(a, b), block[2]!);
            x = _landmarks.SumRelu(a, b, c, _landmarks.Separable(_landmarks.SumRelu(a, b, c), block[3]!));
        }
        var flat = _landmarks.Convolve(_landmarks.Average(x), _end, 1, slope: 1).Values;
        for (var i = 0; i < points.Length; i++)
            points[i] = face.ToPicture(new Vector2(flat[2 * i], flat[2 * i + 1]));
    }

    private static float Sigmoid(float value) => 1 / (1 + MathF.Exp(-value));
}
