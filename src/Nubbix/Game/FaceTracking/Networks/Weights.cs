/*
 * Reads a model's manifest and binary file into float arrays, then builds the filters that
 * TensorOps multiplies with. Weights looks arrays up by layer name, and an unknown name throws.
 * Filter copies them into a SIMD layout that depends on the machine's vector width, while
 * depthwise weights keep the file's order.
 */
using System.Numerics;
using System.Text.Json;

namespace Nubbix.Game.FaceTracking.Networks;

/// <summary>Loads a trained model's weights by name. The file stores them quantised to one byte each.</summary>
public sealed class Weights
{
    private readonly Dictionary<string, float[]> _all = [];

    public Weights(string model)
    {
        using var manifest = JsonDocument.Parse(File.ReadAllText(model + "-weights_manifest.json"));
        var bytes = File.ReadAllBytes(model + ".bin");
        var at = 0;
        foreach (var entry in manifest.RootElement[0].GetProperty("weights").EnumerateArray())
        {
            var count = entry.GetProperty("shape").EnumerateArray().Aggregate(1, (size, side) => size * side.GetInt32());
            var coding = entry.GetProperty("quantization");
            var (scale, min) = (coding.GetProperty("scale").GetSingle(), coding.GetProperty("min").GetSingle());
            // The manifest holds no offsets, so entries must be read in file order, each starting
            // where the previous one ended.
            _all[entry.GetProperty("name").GetString()!] = Array.ConvertAll(bytes[at..(at + count)], value => value * scale + min);
            at += count;
        }
    }

    public Filter Filter(string name, string weights = "filters", int kernel = 3) => new(_all[$"{name}/{weights}"], _all[$"{name}/bias"], kernel);
    public SeparableFilter Separable(string name) => new(_all[$"{name}/depthwise_filter"], Filter(name, "pointwise_filter", kernel: 1));
}

public sealed record SeparableFilter(float[] Depth, Filter Mix);

/// <summary>Convolution weights rearranged for SIMD: the output channels are grouped into blocks two SIMD vectors wide, and the last block is padded with zeros.</summary>
public sealed class Filter
{
    public Filter(float[] weights, float[] bias, int kernel)
    {
        (Kernel, Outputs) = (kernel, bias.Length);
        var block = 2 * Vector<float>.Count;
        // Weights arrive with the output index varying fastest. With 8 lanes a block is 16, so 25
        // outputs need 2 blocks, and output 20 of input 3 lands at (inputs + 3) * 16 + 4. Multiply
        // relies on this order.
        var (blocks, inputs) = ((Outputs + block - 1) / block, weights.Length / Outputs);
        (Weights, Bias) = (new float[blocks * inputs * block], new float[blocks * block]);
        bias.CopyTo(Bias, 0);
        for (var i = 0; i < inputs; i++)
        {
            for (var o = 0; o < Outputs; o++)
                Weights[(o / block * inputs + i) * block + o % block] = weights[i * Outputs + o];
        }
    }

    public int Kernel { get; }
    public int Outputs { get; }
    public float[] Weights { get; }
    public float[] Bias { get; }
}
