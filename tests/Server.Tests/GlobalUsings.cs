global using VDKNetWork;
global using Action = VDKNetWork.Action;
global using Request = VDKNetWork.Request;
global using Response = VDKNetWork.Response;
