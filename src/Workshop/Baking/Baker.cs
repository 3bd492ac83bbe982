using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;

namespace Workshop.Baking;

/// <summary>
/// Writes the content that is missing or not what its recipe makes now, and removes what no recipe makes any more.
/// Several work trees may share a store: what one of them has baked, the others copy.
/// </summary>
public sealed class Baker(IReadOnlyList<IRecipe> recipes, string? store = null)
{
    private const string ManifestName = "manifest.json";
    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };

    /// <summary>Returns how many files were written. Throws when any recipe fails, after the others are done and noted.</summary>
    public int Bake(string outputFolder)
    {
        var clock = Stopwatch.StartNew();
        Directory.CreateDirectory(outputFolder);
        var manifest = Path.Combine(outputFolder, ManifestName);
        var known = ReadManifest(manifest);
        var wanted = Fingerprints();
        var stale = recipes.Where(r => known.GetValueOrDefault(r.Path) != wanted[r.Path] || !File.Exists(FileOf(r.Path))).ToList();

        var failures = BakeAll(stale, wanted, outputFolder);
        foreach (var path in failures.Keys)
            wanted.Remove(path);

        var gone = known.Keys.Where(path => recipes.All(r => r.Path != path)).ToList();
        foreach (var file in gone.Select(FileOf).Where(File.Exists))
            File.Delete(file);
        if (stale.Count + gone.Count > 0)
            File.WriteAllText(manifest, JsonSerializer.Serialize(new SortedDictionary<string, string>(wanted, StringComparer.Ordinal), Indented));
        if (!failures.IsEmpty)
            throw new AggregateException(failures.Values);

        Console.WriteLine($"Baked {stale.Count} of {recipes.Count} files in {clock.Elapsed.TotalSeconds:F1} s");
        return stale.Count;

        string FileOf(string path) => Path.Combine(outputFolder, path);
    }

    private Dictionary<string, string> Fingerprints()
    {
        if (recipes.GroupBy(r => r.Path).FirstOrDefault(same => same.Count() > 1) is { } twins)
            throw new InvalidOperationException($"{twins.Count()} recipes make {twins.Key}");
        return recipes.AsParallel().Select(r => (r.Path, Fingerprint: Fingerprint.Of(r))).ToDictionary(r => r.Path, r => r.Fingerprint);
    }

    /// <summary>What failed, by path.</summary>
    private ConcurrentDictionary<string, Exception> BakeAll(List<IRecipe> stale, Dictionary<string, string> fingerprints, string outputFolder)
    {
        var failures = new ConcurrentDictionary<string, Exception>();
        // Recipes share their work out and wait for it. Without a limit the pool would begin ever more of them meanwhile, and each keeps its memory until it is done.
        var atOnce = new ParallelOptions { MaxDegreeOfParallelism = Math.Min(Environment.ProcessorCount, 8) };
        Parallel.ForEach(Partitioner.Create(stale, EnumerablePartitionerOptions.NoBuffering), atOnce, Bake);
        // what found no room beside the others may find it alone
        foreach (var recipe in stale.Where(recipe => failures.GetValueOrDefault(recipe.Path)?.InnerException is OutOfMemoryException))
        {
            failures.Remove(recipe.Path, out _);
            Bake(recipe);
        }
        return failures;

        void Bake(IRecipe recipe)
        {
            try
            {
                var file = Path.Combine(outputFolder, recipe.Path);
                var shared = store is null ? null : Path.Combine(store, fingerprints[recipe.Path]);
                if (File.Exists(shared))
                {
                    WriteWhole(file, unfinished => File.Copy(shared, unfinished));
                    return;
                }
                WriteWhole(file, recipe.Bake);
                if (shared is not null)
                    WriteWhole(shared, unfinished => File.Copy(file, unfinished));
            }
            catch (Exception e)
            {
                var cause = e is AggregateException parallel ? parallel.Flatten().InnerExceptions[0] : e;
                failures[recipe.Path] = new InvalidOperationException($"{recipe.Path}: {cause.Message}", cause);
            }
        }
    }

    /// <summary>A broken run must not leave half a file behind that looks finished.</summary>
    private static void WriteWhole(string file, Action<string> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var unfinished = Path.Combine(Path.GetDirectoryName(file)!, $"~{Environment.ProcessId}-{Path.GetFileName(file)}");
        try
        {
            write(unfinished);
            File.Move(unfinished, file, overwrite: true);
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    private static Dictionary<string, string> ReadManifest(string file)
    {
        try
        {
            return File.Exists(file) ? JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file)) ?? [] : [];
        }
        catch (JsonException)
        {
            return []; // bake everything again
        }
    }
}
