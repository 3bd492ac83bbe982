using System.Numerics;

namespace Nubbix.Game.FaceTracking.Networks;

/// <summary>The activations between two network layers: height x width x channels.</summary>
public readonly record struct Tensor(int Height, int Width, int Channels, float[] Values);

/// <summary>
/// The operations of small convolutional networks, single-threaded and in managed code. A network requests the same buffers in the same order for every image, so
/// they are allocated once and reused.
/// </summary>
public sealed class TensorOps
{
    private readonly List<float[]> _arrays = [];
    private int _next;

    /// <summary>Starts a new inference. The tensors of the previous one will be overwritten.</summary>
    public void Begin() => _next = 0;

    public float[] Take(int length)
    {
        if (_next == _arrays.Count)
            _arrays.Add(new float[length]);
        return _arrays[_next++];
    }

    public Tensor Convolve(Tensor x, Filter filter, int stride, bool isPadded = true, float slope = 0)
    {
        if (filter.Kernel == 1)
            return Multiply(x, filter, slope);
        // im2col: each 3 x 3 neighbourhood becomes a row, so the convolution is a matrix product; padding is never written and stays zero
        var (h, top) = OutputSize(x.Height, stride, isPadded);
        var (w, left) = OutputSize(x.Width, stride, isPadded);
        var rows = Take(h * w * 9 * x.Channels);
        var to = 0;
        for (var row = 0; row < h; row++)
        {
            for (var column = 0; column < w; column++)
            {
                for (var i = 0; i < 9; i++, to += x.Channels)
                {
                    var (a, b) = (row * stride + i / 3 - top, column * stride + i % 3 - left);
                    if ((uint)a < (uint)x.Height && (uint)b < (uint)x.Width)
                        x.Values.AsSpan((a * x.Width + b) * x.Channels, x.Channels).CopyTo(rows.AsSpan(to));
                }
            }
        }
        return Multiply(new Tensor(h, w, 9 * x.Channels, rows), filter, slope);
    }

    /// <summary>Depthwise separable convolution: a 3 x 3 filter per channel, then a 1 x 1 convolution across channels.</summary>
    public Tensor Separable(Tensor x, SeparableFilter filter, int stride = 1, float slope = 1)
    {
        var (h, top) = OutputSize(x.Height, stride, isPadded: true);
        var (w, left) = OutputSize(x.Width, stride, isPadded: true);
        var n = x.Channels;
        var y = Take(h * w * n);
        for (var row = 0; row < h; row++)
        {
            for (var column = 0; column < w; column++)
            {
                for (var c = 0; c < n; c += Vector<float>.Count)
                {
                    var sum = Vector<float>.Zero;
                    for (var i = 0; i < 9; i++)
                    {
                        var (a, b) = (row * stride + i / 3 - top, column * stride + i % 3 - left);
                        if ((uint)a < (uint)x.Height && (uint)b < (uint)x.Width)
                            sum = Vector.FusedMultiplyAdd(new Vector<float>(x.Values, (a * x.Width + b) * n + c), new Vector<float>(filter.Depth, i * n + c), sum);
                    }
                    sum.CopyTo(y, (row * w + column) * n + c);
                }
            }
        }
        return Multiply(new Tensor(h, w, n, y), filter.Mix, slope);
    }

    /// <summary>2 x 2 max pooling.</summary>
    public Tensor MaxPool(Tensor x, int stride)
    {
        var (h, w, n) = ((x.Height + stride - 1) / stride, (x.Width + stride - 1) / stride, x.Channels);
        var y = Take(h * w * n);
        for (var row = 0; row < h; row++)
        {
            for (var column = 0; column < w; column++)
            {
                var to = y.AsSpan((row * w + column) * n, n);
                to.Fill(float.MinValue);
                for (var a = row * stride; a < Math.Min(row * stride + 2, x.Height); a++)
                {
                    for (var b = column * stride; b < Math.Min(column * stride + 2, x.Width); b++)
                        KeepLargest(to, x.Values.AsSpan((a * x.Width + b) * n, n));
                }
            }
        }
        return new Tensor(h, w, n, y);
    }

    public Tensor SumRelu(params ReadOnlySpan<Tensor> all)
    {
        var sum = Take(all[0].Values.Length);
        all[0].Values.CopyTo(sum, 0);
        foreach (var other in all[1..])
        {
            for (var i = 0; i < sum.Length; i++)
                sum[i] += other.Values[i];
        }
        return LeakyRelu(all[0] with { Values = sum }, 0);
    }

    /// <summary>Global average pooling: one value per channel.</summary>
    public Tensor Average(Tensor x)
    {
        var mean = Take(x.Channels);
        Array.Clear(mean);
        for (var i = 0; i < x.Values.Length; i++)
            mean[i % x.Channels] += x.Values[i] / (x.Height * x.Width);
        return new Tensor(1, 1, x.Channels, mean);
    }

    /// <summary>Returns the output size of a 3 x 3 convolution along one axis, and the padding before the first input.</summary>
    private static (int Size, int Padding) OutputSize(int size, int stride, bool isPadded)
    {
        if (!isPadded)
            return ((size - 3) / stride + 1, 0);
        var places = (size + stride - 1) / stride;
        return (places, Math.Max(0, (places - 1) * stride + 3 - size) / 2);
    }

    /// <summary>
    /// Matrix product with bias and activation. It computes four pixels at a time, with two SIMD vectors of output channels each, so that the sums stay in
    /// registers.
    /// </summary>
    private Tensor Multiply(Tensor x, Filter filter, float slope)
    {
        var lanes = Vector<float>.Count;
        var (places, inputs, outputs) = (x.Height * x.Width, x.Channels, filter.Outputs);
        var y = Take(places * outputs);
        var padded = Take(4 * inputs);
        Span<float> both = stackalloc float[2 * lanes];
        for (var p = 0; p < places; p += 4)
        {
            var count = Math.Min(4, places - p);
            var four = x.Values.AsSpan(p * inputs, count * inputs);
            if (count < 4)
            {
                four.CopyTo(padded);
                four = padded;
            }
            for (var o = 0; o < outputs; o += 2 * lanes)
            {
                var (a0, a1) = (new Vector<float>(filter.Bias, o), new Vector<float>(filter.Bias, o + lanes));
                var (b0, b1, c0, c1, d0, d1) = (a0, a1, a0, a1, a0, a1);
                var weights = filter.Weights.AsSpan(o * inputs);
                for (var i = 0; i < inputs; i++)
                {
                    var w0 = new Vector<float>(weights.Slice(i * 2 * lanes, lanes));
                    var w1 = new Vector<float>(weights.Slice(i * 2 * lanes + lanes, lanes));
                    var v = new Vector<float>(four[i]);
                    (a0, a1) = (Vector.FusedMultiplyAdd(v, w0, a0), Vector.FusedMultiplyAdd(v, w1, a1));
                    v = new Vector<float>(four[i + inputs]);
                    (b0, b1) = (Vector.FusedMultiplyAdd(v, w0, b0), Vector.FusedMultiplyAdd(v, w1, b1));
                    v = new Vector<float>(four[i + 2 * inputs]);
                    (c0, c1) = (Vector.FusedMultiplyAdd(v, w0, c0), Vector.FusedMultiplyAdd(v, w1, c1));
                    v = new Vector<float>(four[i + 3 * inputs]);
                    (d0, d1) = (Vector.FusedMultiplyAdd(v, w0, d0), Vector.FusedMultiplyAdd(v, w1, d1));
                }
                for (var n = 0; n < count; n++)
                {
                    var (low, high) = n switch { 0 => (a0, a1), 1 => (b0, b1), 2 => (c0, c1), _ => (d0, d1) };
                    low.CopyTo(both);
                    high.CopyTo(both[lanes..]);
                    both[..Math.Min(both.Length, outputs - o)].CopyTo(y.AsSpan((p + n) * outputs + o));
                }
            }
        }
        return LeakyRelu(new Tensor(x.Height, x.Width, outputs, y), slope);
    }

    private static void KeepLargest(Span<float> to, ReadOnlySpan<float> from)
    {
        for (var c = 0; c < to.Length; c += Vector<float>.Count)
            Vector.Max(new Vector<float>(to[c..]), new Vector<float>(from[c..])).CopyTo(to[c..]);
    }

    /// <summary>Multiplies negative values by the slope, in place: 0 is a plain ReLU and 1 is no activation.</summary>
    private static Tensor LeakyRelu(Tensor x, float slope)
    {
        if (slope == 1)
            return x;
        foreach (ref var value in x.Values.AsSpan())
            value = Math.Max(value, value * slope);
        return x;
    }
}
