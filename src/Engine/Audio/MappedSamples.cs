using System.Buffers;
using System.IO.MemoryMappedFiles;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// A file seen as samples. The system fetches a piece when it is first heard and may forget it again, so a long tune costs no memory of the game's own.
/// The file is closed when nobody can hear it any more: the sound device may be playing the last of it when everybody else has let go.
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
