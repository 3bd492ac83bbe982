using System.Buffers;
using System.IO.MemoryMappedFiles;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// A memory-mapped file of 16-bit samples. The system pages it in and out on demand, so long music takes no heap memory. The mapping is left to the finalizer,
/// because the audio thread may still read it after the asset was released.
/// </summary>
internal sealed unsafe class MappedSamples : MemoryManager<short>
{
    private readonly SafeMemoryMappedViewHandle _view;
    private readonly int _length;

    public MappedSamples(string path)
    {
        using var file = MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
        _view = file.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read).SafeMemoryMappedViewHandle;
        _length = (int)(new FileInfo(path).Length / sizeof(short));
    }

    public override Span<short> GetSpan() => new((short*)_view.DangerousGetHandle(), _length);
    public override MemoryHandle Pin(int elementIndex = 0) => new((short*)_view.DangerousGetHandle() + elementIndex);
    public override void Unpin() { }
    protected override void Dispose(bool disposing) => _view.Dispose();
}
